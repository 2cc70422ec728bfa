/*
 * Serves template tests as a component to fill, with fields of value, nullable, list, array and
 * object types. Nullable fields start as null and names as an empty list, so a test can tell what
 * was filled.
 */
using System.Numerics;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Templates;
using Moonforge.Engine.Values;

namespace Moonforge.Tests.Templates;

/// <summary>A component with fields of all kinds, for templates to fill.</summary>
public sealed class TestCell : Component
{
    public int amount;
    public float ratio;
    public TestMode mode;
    public Color tint;
    public int? limit;
    public List<string> names = [];
    public int[]? counts;
    public SceneObject? label;
    public CanvasGroup? icon;
    public CanvasGroup? chosen;
    public CanvasGroup? other;
    public CanvasGroup? cellPrefab;
    [TemplateName]
    public SceneObject[]? prefabs;

    public Vector2 Place { get; set; }

    public void Press() => Press("plainly");

    /// <summary>
    /// Presses are recorded in names, the same list that a template may fill.
    /// </summary>
    public void Press(string how) => names.Add(how);
}
