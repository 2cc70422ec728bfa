using System.Numerics;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;

namespace Moonforge.Gallery;

/// <summary>Strips of pictures that show how a figure moves, a row for each state of its table.</summary>
internal static class Moves
{
    private const int Pictures = 8;
    private const float Margin = 0.02f;

    /// <summary>Draws some states, or all of them.</summary>
    public static void Draw(string figure, string table, string[] states)
    {
        if (AnimationLibrary.Find(table) is not { } moves)
        {
            Console.Error.WriteLine($"There is no animation {table}.");
            return;
        }
        var strips = (states.Length > 0 ? states : [.. moves.StateNames]).Select(state => (state, pictures: Strip(figure, moves, state))).ToList();
        var sheet = new Sheet(new Vector2(230), Pictures);
        foreach (var (state, pictures) in strips)
        {
            foreach (var picture in pictures)
                sheet.Add(picture == pictures[0] ? state : "", new Vector2(picture.Width, picture.Height)).Texture = picture;
        }
        sheet.Save("moves" + table);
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
        var strip = new List<RenderTexture>();
        for (var i = 0; i < Pictures; i++)
        {
            strip.Add(PictureMaker.Of([canvas], new(rect.X - margin.X, rect.Y - margin.Y, rect.Width + 2 * margin.X, rect.Height + 2 * margin.Y)));
            Studio.RunFrames(1, table.LengthOf(state) / Pictures);
        }
        return strip;
    }
}
