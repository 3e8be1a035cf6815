using Game.App;

namespace Game.Battle;

/// <summary>The hero has light in a dark room, for a while. When it burns down, the dark takes hold of him.</summary>
public sealed class BuffAlone9000 : BuffAloneBase
{
    private const int OutEffect = 10008345;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    protected override void OnStart()
    {
        GameLogic.SendRemoveBuff(GameLogic.Self, Map.GetLightHitBuffID());
        Map.UpdateLightEffect();
        Notice.Send(NotifyConst.On_Light_TimeUpdata_OnCall, (int)(BuffTotalTime / 1000));
    }

    protected override void OnRemove()
    {
        Notice.Send(NotifyConst.On_Light_TimeUpdata_OnCall, -1);
        if (!IsEnd() || !m_Entity.Exists())
            return;
        GameLogic.SendBuff(GameLogic.Self, Map.GetLightHitBuffID(), 1, 0);
        m_Entity.PlayEffect(OutEffect);
    }
}

/// <summary>The hero's light is out.</summary>
public sealed class BuffAlone9001 : BuffAloneBase
{
    private const int Hurt = 1000923, Alarm = 10008063;

    private SceneObject? alarm;

    /// <summary>Warns on the whole screen, until it is cleaned.</summary>
    [ForScripts]
    public void PlayBuffEffect()
    {
        if (!alarm.Exists() && GameLogic.Release.MapCreatorCtrl.GetBattleTrans() is { } screen)
            GameLogic.PlayUIEffect(Alarm, screen.Transform, null, isShow: true, playSound: true, (shown, _) => alarm = shown);
    }

    [ForScripts]
    public void CleanEffect()
    {
        GameLogic.StopUIEffect(Alarm, alarm, insert_cache: false);
        alarm?.Destroy();
        alarm = null;
    }

    protected override void ExcuteBuff(BuffData data)
    {
        base.ExcuteBuff(data);
        GameLogic.Self?.PlayEffect(Hurt);
    }

    protected override void OnStart() => Notice.Send(NotifyConst.On_Light_TimeUpdata_OnCall, 0);

    protected override void OnRemove() => Notice.Send(NotifyConst.On_Light_TimeUpdata_OnCall, -1);
}
