using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Drawing;

namespace Moonforge.Views;

/// <summary>A cell that puts its drawing off until the player can see it.</summary>
public abstract class BaseVisibleCell<TData> : BaseCell<TData>, IAssetPoolable
    where TData : class, ICellData
{
    /// <summary>Decides whether the cell is in view; without it, it always is.</summary>
    public Graphic? spriteRenderer;

    private readonly List<SceneObject> m_childrenHiddenUntilVisible = [];
    private bool m_refreshOnBecameVisible;

    public event Action<BaseVisibleCell<TData>>? becameInvisible;

    public event Action<BaseVisibleCell<TData>>? becameVisible;

    public bool visible { get; private set; }

    public override void Refresh()
    {
        visible = IsInView();
        m_refreshOnBecameVisible = !visible;
        if (!visible)
        {
            HideChildrenUntilVisible();
            return;
        }
        ShowChildrenHiddenUntilVisible();
        RefreshInternal();
    }

    public virtual void AssetPoolAwake() => ShowChildrenHiddenUntilVisible();

    public virtual void AssetPoolStart() { }

    public virtual void AssetPoolRelease() => ShowChildrenHiddenUntilVisible();

    /// <summary>Draws the record.</summary>
    protected virtual void RefreshInternal() { }

    protected override void OnLateUpdate()
    {
        if (!spriteRenderer.Exists() || visible == IsInView())
            return;
        visible = !visible;
        if (visible)
            OnBecameVisible();
        else
            OnBecameInvisible();
    }

    private bool IsInView() => !spriteRenderer.Exists() || spriteRenderer.Object.IsInView();

    private void OnBecameInvisible()
    {
        if (!m_refreshOnBecameVisible)
            HideChildrenUntilVisible();
        becameInvisible.Raise(this);
    }

    private void OnBecameVisible()
    {
        ShowChildrenHiddenUntilVisible();
        if (m_refreshOnBecameVisible)
        {
            m_refreshOnBecameVisible = false;
            RefreshInternal();
        }
        becameVisible.Raise(this);
    }

    private void HideChildrenUntilVisible()
    {
        foreach (var child in Object.Children.Where(child => child.ActiveSelf && child != spriteRenderer?.Object))
        {
            child.SetActive(false);
            m_childrenHiddenUntilVisible.Add(child);
        }
    }

    private void ShowChildrenHiddenUntilVisible()
    {
        foreach (var child in m_childrenHiddenUntilVisible.Where(child => child.Exists()))
            child.SetActive(true);
        m_childrenHiddenUntilVisible.Clear();
    }
}
