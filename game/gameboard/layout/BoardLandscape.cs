using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Values;
using Moonforge.Prestige;

namespace Moonforge.Board;

/// <summary>What lies around the road. The season gives it colours and plants, the district a tint and rocks.</summary>
public sealed class BoardLandscape : BaseBehaviour
{
    /// <summary>Tiles from the gate downwards.</summary>
    public SceneObject? ground;
    public Image? sky;

    /// <summary>A bend for each place, and one more.</summary>
    public SceneObject? road;
    public SceneObject? roadEnd;

    /// <summary>The plants, by the names of the seasons. The two lists are in the same order.</summary>
    public SceneObject? seasons;
    public List<Sprite> grounds = [];
    public List<Sprite> skies = [];

    /// <summary>The rocks, and the colours of the light, in the order of the road.</summary>
    public SceneObject? districts;
    public List<Color> tints = [];

    /// <summary>The road ends behind the last place.</summary>
    public void Populate(int placeCount)
    {
        var season = seasons?.Find(PrestigeManager.instance.GetActiveConfigBoardName() ?? "")?.SiblingIndex ?? 0;
        var district = PrestigeManager.instance.GetDistrictIndex();
        foreach (var tile in ground!.GetComponentsBelow<Image>())
            Paint(tile, grounds[season], tints[district]);
        Paint(sky!, skies[season], tints[district]);
        ShowOnly(seasons!, season);
        ShowOnly(districts!, district);
        for (var i = 0; i < road!.Children.Count; i++)
            road.Children[i].SetActive(i < placeCount);
        var next = road.Children[placeCount];
        roadEnd!.AnchoredPosition = next.AnchoredPosition;
        roadEnd.LocalScale = next.LocalScale;
    }

    private static void Paint(Image image, Sprite sprite, Color tint)
    {
        image.Sprite = sprite;
        image.Color = tint;
    }

    private static void ShowOnly(SceneObject parts, int index)
    {
        for (var i = 0; i < parts.Children.Count; i++)
            parts.Children[i].SetActive(i == index);
    }
}
