// Settings of the builds for `npm start`, for development and for the browser tests. Import this before building.
process.env.VITE_TELEGRAM_LOGIN ??= 'true';
