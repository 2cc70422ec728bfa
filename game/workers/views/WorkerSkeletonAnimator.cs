using Moonforge.Engine.Animation;

namespace Moonforge.Workers;

/// <summary>Lets somebody who is to be seen do something now and then, and rest in between.</summary>
public sealed class WorkerSkeletonAnimator : Component
{
    private const string ACTION = "Action";

    public float minWaitTime = 5;
    public float maxWaitTime = 10;

    private Animator? m_animator;
    private float m_timer;

    protected override void OnCreated() => m_animator = GetComponent<Animator>();

    protected override void OnEnabled() => ResetValues();

    protected override void OnUpdate()
    {
        m_timer -= Clock.DeltaTime;
        if (m_timer > 0)
            return;
        m_animator?.SetTrigger(ACTION);
        ResetValues();
    }

    private void ResetValues() => m_timer = RandomSource.Range(minWaitTime, maxWaitTime);
}
