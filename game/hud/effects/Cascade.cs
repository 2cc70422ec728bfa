using System.Numerics;
using Halvix;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Values;

namespace Moonforge.Hud;

/// <summary>
/// Lets the children of its object settle into their places one after another when it comes into view. They can be seen
/// and tapped from the start. What joins them later is there at once. Weak devices go without.
/// </summary>
public sealed class Cascade : Component
{
    private const float TIME = 0.2f;
    private const float STEP = 0.02f;

    /// <summary>So many take turns; those below come together with the last of them, so that nobody waits for long.</summary>
    private const int TURNS = 5;

    /// <summary>How many units lower they begin.</summary>
    public float distance = 50;

    private readonly List<SceneObject> m_moved = [];
    private float m_passed;

    private static float wholeTime => TIME + STEP * TURNS;

    protected override void OnCreated() => Enabled = !QualitySettingsHelper.IsLowEndDevice();

    protected override void OnEnabled() => m_passed = 0;

    protected override void OnAnimate()
    {
        if (m_passed >= wholeTime)
            return;
        m_passed = Math.Min(m_passed + Clock.UnscaledDeltaTime, wholeTime);
        LetGo();
        m_moved.AddRange(Object.Children);
        for (var i = 0; i < m_moved.Count; i++)
        {
            var place = ((m_passed - STEP * Math.Min(i, TURNS)) / TIME).Clamp(0, 1);
            m_moved[i].Entrance = Matrix3x2.CreateTranslation(0, -distance * (1 - Easing.OutBack.At(place)));
        }
    }

    protected override void OnDisabled() => LetGo();

    /// <summary>Puts everything in its place, also what has gone elsewhere meanwhile, such as back to a pool.</summary>
    private void LetGo()
    {
        foreach (var moved in m_moved)
            moved.Entrance = Matrix3x2.Identity;
        m_moved.Clear();
    }
}
