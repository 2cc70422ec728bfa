using Moonforge.Core;
using Moonforge.Production;

namespace Moonforge.Board;

/// <summary>Carries the goods of a building from one place to another.</summary>
public abstract partial class BaseInvestmentDrone : BaseBehaviour
{
    /// <summary>Where a tutorial points.</summary>
    public SceneObject? tutorialPointerTarget;

    public InvestmentConfig? investmentConfig { get; private set; }

    public BaseInvestmentLocator? investmentLocator { get; private set; }

    /// <summary>What it has with it.</summary>
    public double stashAmount { get; private set; }

    /// <summary>A trip was asked for and hasn't ended.</summary>
    public bool triggered { get; protected set; }

    public virtual bool IsIdle() => false;

    /// <summary>Sends the building's carriers off, if they are ready.</summary>
    public virtual void OnClick() { }

    /// <summary>Goes on to the next part of its trip.</summary>
    protected virtual void ChangeState() { }
}
