using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Values;

namespace Moonforge.Views;

/// <summary>The town at night, whose lamps come on one after another.</summary>
public sealed class LoadingTown : BaseBehaviour
{
    /// <summary>Seconds from the first lamp to the last, at the fastest.</summary>
    private const float FASTEST = 0.7f;
    private const string SPRITE = "LoadingTown";
    private const string LAMP = "Lamp";

    /// <summary>How many of the lamps are to be lit, from 0 to 1.</summary>
    public float light;

    private readonly List<Image> m_lamps = [];
    private float m_shown;

    /// <summary>Reads the picture on another thread, so that it is at hand when the town is first shown.</summary>
    public static Task Preload() => Task.Run(() => SpriteLibrary.PartsOf(SPRITE));

    /// <summary>Puts all lamps in their present state at once.</summary>
    public void Restart(float light)
    {
        this.light = m_shown = light;
        ShowLamps();
    }

    /// <summary>Lights the lamps that are still dark. Gives the seconds that it takes.</summary>
    public float LightAll()
    {
        light = 1;
        return (1 - m_shown) * FASTEST;
    }

    protected override void OnCreated()
    {
        m_lamps.AddRange(Object.GetComponentsBelow<Image>().Where(part => part.Name.StartsWith(LAMP, StringComparison.Ordinal)));
        m_lamps.Sort((one, other) => NumberOf(one).CompareTo(NumberOf(other)));
        Restart(light);
    }

    protected override void OnUpdate()
    {
        if (m_shown == light)
            return;
        var step = Clock.UnscaledDeltaTime / FASTEST;
        m_shown = m_shown < light ? Math.Min(m_shown + step, light) : Math.Max(m_shown - step, light);
        ShowLamps();
    }

    private void ShowLamps()
    {
        for (var i = 0; i < m_lamps.Count; i++)
            m_lamps[i].Color = Color.White.WithAlpha((m_shown * m_lamps.Count - i).Clamp(0, 1));
    }

    private static int NumberOf(Image lamp) => int.TryParse(lamp.Name[LAMP.Length..], out var number) ? number : 0;
}
