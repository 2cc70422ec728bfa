/*
 * Builds a crowded scene from templates and moves it by frame number. The constructor copies
 * BenchBoard, fills it through AddWorkshop and with porters and drops, and keeps the moving parts
 * in lists. Move sets their values from the frame number alone, so equal numbers give equal
 * positions whatever came before.
 */
using System.Globalization;
using System.Numerics;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Templates;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;

namespace Moonforge.Bench;

/// <summary>
/// Twelve workshops with their cards in a scroll view, 40 walking porters and 100 small things that fly about. Everything
/// moves in every frame; the counter changes ten times a second, the prices once.
/// </summary>
internal sealed class FullBoard
{
    private readonly ScrollView _view;
    private readonly Label _counter;
    private readonly List<Slider> _bars = [];
    private readonly List<Label> _prices = [];
    private readonly List<SceneObject> _porters = [];
    private readonly List<SceneObject> _drops = [];

    public FullBoard()
    {
        var board = TemplateLibrary.Find("BenchBoard")!.Copy();
        _view = board.GetComponentsBelow<ScrollView>().First();
        _counter = board.Find("Counter")!.GetComponentsBelow<Label>().First();
        for (var i = 0; i < 12; i++)
            AddWorkshop(i);
        var crowd = board.Find("Crowd")!;
        for (var i = 0; i < 40; i++)
            _porters.Add(TemplateLibrary.Find("BenchPorter")!.Copy(crowd));
        for (var i = 0; i < 100; i++)
        {
            var drop = new SceneObject("Drop", crowd) { Size = new Vector2(40) };
            drop.AddComponent<Image>().Sprite = SpriteLibrary.Get("Lumen");
            _drops.Add(drop);
        }
    }

    public void Move(int frame)
    {
        var time = frame / 60f;
        _view.VerticalPosition = 0.5f + 0.5f * MathF.Sin(time / 4);
        // A bar fills in three seconds and runs a tenth ahead of the one before. At frame 90 bar 4
        // shows 0.5 + 0.4 = 0.9, while bar 5 has reached 1 and wrapped to 0.
        for (var i = 0; i < _bars.Count; i++)
            _bars[i].Value = (time / 3 + i * 0.1f) % 1;
        for (var i = 0; i < _porters.Count; i++)
            _porters[i].LocalPosition = Wander(time / 6, i, new Vector2(440, 820));
        for (var i = 0; i < _drops.Count; i++)
            _drops[i].LocalPosition = Wander(time / 2, i, new Vector2(500, 900));
        // Frame 60 makes 1020, shown as 1,020; the five frames between two changes keep the old
        // text.
        if (frame % 6 == 0)
            _counter.Text = Amount(frame * 17);
        if (frame % 60 == 0)
            _prices.ForEach(price => price.Text = Amount(1240 + frame));
    }

    private void AddWorkshop(int index)
    {
        // One sprite name for each index that the constructor passes, 0 to 11; a larger index
        // would throw.
        string[] names =
        [
            "LanternStall", "DustSieve", "GlassKiln", "MothGarden", "BellFoundry", "TidePump",
            "MirrorLoom", "Clockworks", "ThunderStill", "CometDock", "DreamPress", "GreatForge",
        ];
        var workshop = TemplateLibrary.Find("BenchWorkshop")!.Copy(_view.Content);
        var building = workshop.Find("Building")!;
        var card = workshop.Find("Card")!;
        building.GetComponent<Image>()!.Sprite = SpriteLibrary.Get(names[index]);
        // Negating both coordinates puts the building and card of odd workshops on the opposite
        // side of their anchors.
        if (index % 2 == 1)
            (building.AnchoredPosition, card.AnchoredPosition) = (-building.AnchoredPosition, -card.AnchoredPosition);
        _bars.Add(card.Find("Bar")!.GetComponent<Slider>()!);
        _prices.Add(card.Find("BuyButton")!.GetComponentsBelow<Label>().First());
    }

    private static string Amount(int amount) => amount.ToString("N0", CultureInfo.InvariantCulture);

    /// <summary>
    /// Both sines lie between -1 and 1, so nothing goes beyond reach. The factor 0.7 gives height
    /// another rhythm than width, and the index sets neighbours apart: at time 0 porter 0 is at the
    /// centre and porter 1 near (380, 790).
    /// </summary>
    private static Vector2 Wander(float time, int index, Vector2 reach) =>
        reach * new Vector2(MathF.Sin(time + index * 2.1f), MathF.Sin(time * 0.7f + index * 1.3f));
}
