using Game.Battle;

namespace Trials;

/// <summary>Notes hits on the hero and his friends that come from their own side, or from something that belongs to nobody.</summary>
public sealed class Referee : EntityCtrlBase
{
    private ICollection<string> fouls = [];

    /// <summary>From now on watches everybody who comes into the battle, and the hero.</summary>
    public static void Watch(ICollection<string> fouls)
    {
        Follow(GameLogic.Self!);
        GameLogic.Release.Entity.OnCreateNewEntity += Follow;

        void Follow(EntityBase fighter) => fighter.AddController<Referee>().fouls = fouls;
    }

    public override void ExcuteCommend<T>(EBattleAction id, in T action)
    {
        const int HerosTeam = 1;
        if (action is not HitStruct { before_hit: < 0, sourcetype: not HitSourceType.eRecover } hit || GameLogic.GetTeam(m_Entity) != HerosTeam || m_Entity.IsBaby)
            return;
        if (hit.source is null || GameLogic.GetTeam(hit.source) == HerosTeam)
            fouls.Add($"{m_Entity.ClassID} is hit by {hit.source?.ClassID.ToString() ?? "nobody"}: {hit.sourcetype} {hit.buffid}");
    }
}
