using System.Numerics;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Templates;
using Moonforge.Engine.Text;
using Moonforge.Engine.Values;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Data;

/// <summary>Draws every template on the colour of a dialog and looks at what lies below its texts.</summary>
public sealed class ReadableTextTests : ScreenTest
{
    private const double LeastContrast = 4.5;

    /// <summary>Cells for brighter places: a newspaper, green buttons.</summary>
    private static readonly string[] s_elsewhere = ["GameNewsCell", "IAPBundleCostCell", "ResourceCostCell"];

    [Fact]
    public void Every_text_stands_out_from_its_ground()
    {
        Display.SetPixelSize(270, 480);
        Screen.AddComponent<Image>().Color = new Color(0.17f, 0.21f, 0.38f);
        TemplateLibrary.LoadAll();
        // The canvases of the scene come with the game.
        var names = TemplateLibrary.Names.Except(s_elsewhere).Where(name => TemplateLibrary.Find(name)!.GetComponent<Canvas>() == null);
        Assert.Empty(names.SelectMany(FindFaintTexts));
    }

    private List<string> FindFaintTexts(string name)
    {
        var copy = Show(name);
        var labels = copy.GetComponentsBelow<Label>().Where(label => label is { Outline: null, Color.A: > 0 } && IsSeen(label)).ToList();
        labels.ForEach(label => label.Enabled = false);
        using var picture = PictureMaker.OfWindow();
        var faint = from label in labels
                    let place = MiddleOf(label) * Display.Scale + Display.Column.Center
                    let ground = picture.PixelAt((int)place.X, picture.Height - 1 - (int)place.Y)
                    let contrast = Contrast(label.Color, ground.ToColor())
                    where contrast < LeastContrast
                    select $"{name} {label.Name}: {label.Color.ToHtml()} on {ground.ToColor().ToHtml()} is {contrast:F1}";
        List<string> found = [.. faint];
        copy.DestroyNow();
        return found;
    }

    private static Vector2 MiddleOf(Label label) => label.Object.ToWorld(label.Object.LocalRect.Center);

    private bool IsSeen(Label label)
    {
        var middle = MiddleOf(label);
        for (var above = label.Object.Parent; above != null; above = above.Parent)
        {
            if (above.GetComponent<Mask>()?.Contains(middle) == false)
                return false;
        }
        return Screen.LocalRect.Contains(middle);
    }

    /// <summary>From 1, the same, to 21, black on white.</summary>
    private static double Contrast(Color one, Color other)
    {
        var (first, second) = (Brightness(one), Brightness(other));
        return (Math.Max(first, second) + 0.05) / (Math.Min(first, second) + 0.05);
    }

    private static double Brightness(Color color) =>
        0.2126 * Math.Pow(color.R, 2.2) + 0.7152 * Math.Pow(color.G, 2.2) + 0.0722 * Math.Pow(color.B, 2.2);
}
