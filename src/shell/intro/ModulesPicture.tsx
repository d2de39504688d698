/**
 * Draws a framed image for each entry, whose name serves as the React key and as part of the
 * image's path. Width and height let the browser reserve the right proportions before the image
 * has loaded.
 */
const WINDOWS = [
  { name: 'sinyal', width: 622, height: 350 },
  { name: 'bot', width: 654, height: 368 },
  { name: 'jurnal', width: 587, height: 330 },
];

/** Three windows of the application, one over the other. */
export const ModulesPicture = () => (
  <div className="intro-modules">
    {WINDOWS.map(({ name, width, height }) => (
      <figure key={name}>
        <span>
          <i />
          <i />
          <i />
        </span>
        <img src={`/intro/modul-${name}.webp`} width={width} height={height} alt="" decoding="async" />
      </figure>
    ))}
  </div>
);
