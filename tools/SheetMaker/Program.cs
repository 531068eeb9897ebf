/*
 * Fills one sheet with pictures and then glyphs, writes it to the path in the third argument, and
 * puts the mark's icon files beside it under the same base name.
 */
using Spindrift.Engine;
using Spindrift.Tools;

if (args.Length != 3)
{
    Console.Error.WriteLine("usage: SheetMaker FONTS CONTENT SHEET");
    return 2;
}
var sheet = new Sheet();
var pictures = Pictures.Make(args[1], sheet);
var glyphs = Glyphs.Make(args[0], sheet);
Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(args[2]))!);
SheetFile.Write(sheet, pictures, glyphs, args[2]);
Mark.Make(args[1], Path.ChangeExtension(args[2], null));
return 0;
