using System.Numerics;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Templates;
using Moonforge.Engine.Values;

namespace Moonforge.Gallery;

/// <summary>Pictures of templates, alive and a second old, so that what moves has begun to.</summary>
internal static class Templates
{
    private const float Margin = 30;

    public static void Draw(string name)
    {
        if (Picture(name) is { } picture)
            Studio.Save(picture, name);
    }

    public static void DrawSheet(string filter)
    {
        var pictures = TemplateLibrary.Names.Where(name => name.Contains(filter, StringComparison.OrdinalIgnoreCase))
            .Select(name => (name, picture: Picture(name))).Where(entry => entry.picture != null).ToList();
        var sheet = new Sheet(new(360, 640), columns: 6);
        foreach (var (name, picture) in pictures)
            sheet.Add(name, new Vector2(picture!.Width, picture.Height)).Texture = picture;
        sheet.Save("templates" + filter);
    }

    private static RenderTexture? Picture(string name)
    {
        var sample = Path.Combine("gallery", "samples", name + ".xml");
        var template = File.Exists(sample) ? TemplateLibrary.Read(sample, File.ReadAllText(sample)) : TemplateLibrary.Find(name);
        if (template == null)
        {
            Console.Error.WriteLine($"There is no template {name}.");
            return null;
        }
        var canvas = Studio.OpenScene();
        var copy = template.Copy(canvas);
        Studio.RunFrames(60);
        if (copy.AnchorMin != copy.AnchorMax)
            return PictureMaker.OfWindow();
        var middle = copy.ToWorld(copy.LocalRect.Center);
        var size = copy.Size + new Vector2(2 * Margin);
        return PictureMaker.Of([canvas], new Rect(middle.X - size.X / 2, middle.Y - size.Y / 2, size.X, size.Y));
    }
}
