using System.Numerics;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Logging;
using Moonforge.Engine.Scene;

namespace Moonforge.Gallery;

/// <summary>Strips of pictures that show how a figure moves, a row for each state of its table.</summary>
internal static class Moves
{
    private const int Pictures = 8;
    private const float Margin = 0.02f;

    /// <summary>Seconds that are shown of a state without an end.</summary>
    private const float Endless = 2.4f;

    /// <summary>Each figure moves by the table of its name, or by another one: <c>Rulfin:People</c>.</summary>
    public static void Draw(string[] figures)
    {
        var strips = new List<(string Name, List<RenderTexture> Pictures)>();
        foreach (var names in figures.Select(figure => figure.Split(':')))
        {
            if (AnimationLibrary.Find(names[^1]) is { } table)
                strips.AddRange(table.StateNames.Select(state => ($"{names[0]} {state}", Strip(names[0], table, state))));
            else
                Log.Error($"There is no animation {names[^1]}.");
        }
        var sheet = new Sheet(new Vector2(230), Pictures);
        foreach (var (name, pictures) in strips)
        {
            foreach (var picture in pictures)
                sheet.Add(picture == pictures[0] ? name : "", new Vector2(picture.Width, picture.Height)).Texture = picture;
        }
        sheet.Save("moves" + figures[0].Split(':')[0]);
    }

    private static List<RenderTexture> Strip(string picture, AnimatorTable table, string state)
    {
        var canvas = Studio.OpenScene();
        var sprite = SpriteLibrary.Get(picture);
        var figure = new SceneObject(picture, canvas) { Size = sprite.Size };
        figure.AddComponent<Figure>().Picture = sprite;
        var animator = figure.AddComponent<Animator>();
        animator.Table = table;
        animator.Play(state);
        var rect = figure.LocalRect;
        var margin = rect.Size * Margin;
        var seconds = table.LengthOf(state) is > 0 and var length ? length : Endless;
        var strip = new List<RenderTexture>();
        for (var i = 0; i < Pictures; i++)
        {
            strip.Add(PictureMaker.Of([canvas], new(rect.X - margin.X, rect.Y - margin.Y, rect.Width + 2 * margin.X, rect.Height + 2 * margin.Y)));
            Studio.RunFrames(1, seconds / Pictures);
        }
        return strip;
    }
}
