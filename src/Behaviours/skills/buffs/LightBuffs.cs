using Game.App;

namespace Game.Battle;

// The clock of the light is told how many seconds are left: 0 when the light is out, and -1 where the hero needs none.

/// <summary>Gives the hero light in a dark room, for a while. When the light has burned down, the dark begins to hurt him.</summary>
public sealed class BuffAlone9000 : BuffAloneBase
{
    private const int OutEffect = 10008345;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    protected override void OnStart()
    {
        GameLogic.SendRemoveBuff(GameLogic.Self, Map.GetLightHitBuffID());
        Map.UpdateLightEffect();
        StartClock();
    }

    protected override void OnResetBuffTime(bool force)
    {
        // A hero who gets up again has new light, even if the old one still burns.
        if (!force)
            StartClock();
    }

    protected override void OnRemove()
    {
        Notice.Send(NotifyConst.On_Light_TimeUpdata_OnCall, -1);
        if (!IsEnd() || !m_Entity.Exists())
            return;
        GameLogic.SendBuff(GameLogic.Self, Map.GetLightHitBuffID());
        m_Entity.PlayEffect(OutEffect);
    }

    private void StartClock() => Notice.Send(NotifyConst.On_Light_TimeUpdata_OnCall, (int)(BuffTotalTime / 1000));
}

/// <summary>The dark hurts the hero as long as he has no light.</summary>
public sealed class BuffAlone9001 : BuffAloneBase
{
    private const int HurtEffect = 1000923, AlarmEffect = 10008063;

    private SceneObject? shownAlarm;

    /// <summary>Shows a warning over the whole screen, until <see cref="CleanEffect"/> hides it.</summary>
    [ForScripts]
    public void PlayBuffEffect()
    {
        if (!shownAlarm.Exists() && GameLogic.Release.MapCreatorCtrl.GetBattleTrans() is { } screen)
            GameLogic.PlayUIEffect(AlarmEffect, screen.Transform, effectGo: null,
                isShow: true, playSound: true, (loaded, _) => shownAlarm = loaded);
    }

    [ForScripts]
    public void CleanEffect()
    {
        GameLogic.StopUIEffect(AlarmEffect, shownAlarm, insert_cache: false);
        shownAlarm?.Destroy();
        shownAlarm = null;
    }

    protected override void ExcuteBuff(BuffData data)
    {
        base.ExcuteBuff(data);
        GameLogic.Self?.PlayEffect(HurtEffect);
    }

    protected override void OnStart() => Notice.Send(NotifyConst.On_Light_TimeUpdata_OnCall, 0);

    protected override void OnRemove() => Notice.Send(NotifyConst.On_Light_TimeUpdata_OnCall, -1);
}
