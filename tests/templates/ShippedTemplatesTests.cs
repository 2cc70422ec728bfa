using Moonforge.Engine.Templates;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Templates;

public sealed class ShippedTemplatesTests : SceneTest
{
    [Fact]
    public void AllTemplatesLoad()
    {
        TemplateLibrary.Reset();
        TemplateLibrary.LoadAll();

        Assert.Empty(Complaints);
    }
}
