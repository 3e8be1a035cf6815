namespace Game.Battle;

/// <summary>
/// The battle clock. It calls all battle objects about 15 times a second, in logic frames. It also calls them in each game frame,
/// and tells them how much of the current logic frame has passed.
/// </summary>
public sealed class LockStepLogic
{
    private float accumulatedTime, nextGameTime, frameLength, interpolation;

    public LockStepLogic() => init();

    /// <summary>Logic frames since the battle began.</summary>
    public static int g_uGameLogicFrame
    {
        get => Singletons.Get<BattleState>().LogicFrame;
        private set => Singletons.Get<BattleState>().LogicFrame = value;
    }

    /// <summary>The length of a logic frame in seconds: 273 / 4096, about a fifteenth.</summary>
    public static Fix64 g_fixFrameLen => Fix64.FromRaw(273);

    public void init()
    {
        frameLength = (float)g_fixFrameLen;
        accumulatedTime = nextGameTime = interpolation = 0;
    }

    /// <summary>Starts the clock of a battle.</summary>
    public void StartLogic()
    {
        init();
        g_uGameLogicFrame = 0;
    }

    /// <summary>Called in each game frame. Logic frames that a pause has cost are not made up for.</summary>
    public void updateLogic()
    {
        if (!BattleTime.IsRunning)
            return;
        accumulatedTime += BattleTime.Delta;
        while (nextGameTime < accumulatedTime)
        {
            frameLockLogic();
            nextGameTime += frameLength;
            g_uGameLogicFrame++;
        }

        interpolation = (accumulatedTime + frameLength - nextGameTime) / frameLength;
        updateRenderPosition(interpolation);
    }

    public void frameLockLogic()
    {
        GameLogic.Release.Bullet.HeartBeat_Widget();
        GameLogic.Release.Entity.HeartBeat_Widget();
    }

    public void updateRenderPosition(float interpolation)
    {
        GameLogic.Release.Bullet.HeartBeat_RenderPosition(interpolation);
        GameLogic.Release.Entity.HeartBeat_RenderPosition(interpolation);
    }
}
