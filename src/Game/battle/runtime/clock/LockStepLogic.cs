namespace Game.Battle;

/// <summary>
/// The battle clock. It gives all battle objects about 15 logic frames a second, and a turn in each game frame that tells how far
/// the next logic frame is.
/// </summary>
public sealed class LockStepLogic
{
    private float m_fAccumilatedTime, m_fNextGameTime, m_fFrameLen, m_fInterpolation;

    public LockStepLogic() => init();

    /// <summary>Logic frames since the battle began.</summary>
    public static int g_uGameLogicFrame
    {
        get => Singletons.Get<BattleState>().LogicFrame;
        private set => Singletons.Get<BattleState>().LogicFrame = value;
    }

    public static Fix64 g_fixFrameLen => Fix64.FromRaw(273);

    public void init()
    {
        m_fFrameLen = (float)g_fixFrameLen;
        m_fAccumilatedTime = m_fNextGameTime = m_fInterpolation = 0;
    }

    /// <summary>A battle begins.</summary>
    public void StartLogic()
    {
        init();
        g_uGameLogicFrame = 0;
    }

    /// <summary>Once a game frame. Time that was paused is not made up for.</summary>
    public void updateLogic()
    {
        if (!BattleTime.Runs)
            return;
        m_fAccumilatedTime += BattleTime.Delta;
        while (m_fNextGameTime < m_fAccumilatedTime)
        {
            frameLockLogic();
            m_fNextGameTime += m_fFrameLen;
            g_uGameLogicFrame++;
        }

        m_fInterpolation = (m_fAccumilatedTime + m_fFrameLen - m_fNextGameTime) / m_fFrameLen;
        updateRenderPosition(m_fInterpolation);
    }

    public void frameLockLogic()
    {
        GameLogic.Release.Bullet.HeartBeat_Widget();
        GameLogic.Release.Entity.HeartBeat_Widget();
    }

    public void updateRenderPosition(float m_fInterpolation)
    {
        GameLogic.Release.Bullet.HeartBeat_RenderPosition(m_fInterpolation);
        GameLogic.Release.Entity.HeartBeat_RenderPosition(m_fInterpolation);
    }
}
