/*
 * Searches the bytes of the Linux SkiaSharp library for the name of fontconfig, which must not
 * occur there.
 */
namespace Moonforge.Tests.Drawing;

public sealed class NativeLibraryTests
{
    [Fact]
    public void Drawing_needs_no_font_library_of_the_system()
    {
        var library = Path.Combine(AppContext.BaseDirectory, "libSkiaSharp.so");
        Assert.SkipUnless(File.Exists(library), "Only Linux has such libraries.");
        Assert.False(File.ReadAllBytes(library).AsSpan().IndexOf("libfontconfig"u8) >= 0);
    }
}
