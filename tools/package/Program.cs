using Lavafall.Package;

// The pictures that package.sh and film.sh need, made by the game itself.
switch (args)
{
    case ["first", var content, var icons]: FirstPictures.Deliver(content, icons); break;
    case ["film", var folder]: new Film(folder).Shoot(); break;
    default: throw new ArgumentException("first CONTENT ICONS, or film FOLDER");
}
