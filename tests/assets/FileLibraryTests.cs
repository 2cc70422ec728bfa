using Moonforge.Engine.Animation;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Audio;
using Moonforge.Engine.Templates;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Assets;

public sealed class FileLibraryTests : SceneTest
{
    private readonly DataFiles _files = new();

    [Theory]
    [InlineData("data/templates/Locked.xml")]
    [InlineData("data/sprites/Locked.svg")]
    [InlineData("data/sounds/Locked.txt")]
    [InlineData("data/animations/Locked.xml")]
    public void A_file_that_cannot_be_opened_is_one_error_with_its_name(string file)
    {
        _files.Write(file, "");
        using var held = new FileStream(Path.Combine(_files.Root, file), FileMode.Open, FileAccess.Read, FileShare.None);
        for (var i = 0; i < 2; i++)
        {
            Assert.Null(TemplateLibrary.Find("Locked"));
            Assert.Null(SoundLibrary.Find("Locked"));
            Assert.Null(AnimationLibrary.Find("Locked"));
            Assert.Equal(file.EndsWith(".svg", StringComparison.Ordinal) ? SpriteLibrary.Missing : null, SpriteLibrary.Find("Locked"));
        }
        Assert.StartsWith(file, Assert.Single(Complaints).Replace('\\', '/'));
    }

    [Fact]
    public void Two_files_of_one_name_are_an_error()
    {
        _files.Write("data/templates/one/Twin.xml", "<object />");
        _files.Write("data/templates/other/Twin.xml", "<object />");
        Assert.NotNull(TemplateLibrary.Find("Twin"));
        Assert.Contains("Twin", Assert.Single(Complaints));
    }

    public override void Dispose()
    {
        _files.Dispose();
        base.Dispose();
    }
}
