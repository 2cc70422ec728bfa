using Moonforge.Engine.Text;
using Moonforge.Engine.Values;

namespace Moonforge.Hud;

/// <summary>Something to look at, made from a template, with a text.</summary>
public class PrefabAndLabelBehaviour : Component
{
    public SceneObject? prefabAnchor;
    public Label? label;

    private SceneObject? m_shopItemPfx;

    /// <summary>Takes a template and shows a copy of it in place of the one before; gives the copy.</summary>
    public SceneObject? shopItemPrefab
    {
        get => m_shopItemPfx;
        set
        {
            if (!prefabAnchor.Exists() || !value.Exists())
                return;
            while (prefabAnchor.Children.Count > 0)
                prefabAnchor.Children[0].DestroyNow();
            m_shopItemPfx = value.Copy(prefabAnchor);
        }
    }

    public string labelText
    {
        get => label?.Text ?? "";
        set => label?.Text = value;
    }

    public Color labelColor
    {
        get => label?.Color ?? Color.White;
        set => label?.Color = value;
    }
}
