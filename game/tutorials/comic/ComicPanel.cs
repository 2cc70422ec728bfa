using Moonforge.Core;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Text;

namespace Moonforge.Tutorials;

/// <summary>A page of a comic. Something more may happen on it before the next one comes.</summary>
public sealed class ComicPanel : BaseBehaviour
{
    public SceneObject? dialogBox;
    public Label? messageText;

    /// <summary>Shown once a tap leads on.</summary>
    public SceneObject? continueText;

    /// <summary>How many times something more happens.</summary>
    public int animationPanelCount;

    /// <summary>It lies beside the other pages, not below them.</summary>
    public bool staysInView;

    public void Activate()
    {
        SetActive(true);
        TapToContinue(false);
    }

    public void NextAnimationPanel() => GetComponent<Animator>()?.SetTrigger("Next");

    public void TapToContinue(bool canContinue) => continueText?.SetActive(canContinue);

    /// <summary>The next page covers it.</summary>
    public void Unfocus()
    {
        if (!staysInView)
            SetActive(false);
    }
}
