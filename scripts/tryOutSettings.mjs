// Settings of the builds that people try out and that the browser tests open. Import it before the build.
process.env.VITE_TELEGRAM_LOGIN ??= 'true';
