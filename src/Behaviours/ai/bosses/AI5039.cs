namespace Game.Battle;

/// <summary>Fills the room with zones that burst after three seconds, or swings its arms, and comes near for one more blow.</summary>
public sealed class AI5039 : WordedScript
{
    private const int ZoneCount = 9;

    private readonly FrostZones zones = new();

    protected override void OnInit()
    {
        bReRandom = true;
        Add([
            Say.Wander(2000),
            .. Say.PickMove(
                maxInARow: 2,
                LayZones,
                () => [Say.Event(AnimationCtrlBase.Skill), Say.WithPace(beforeBlow: 0, afterBlow: -0.6f, Say.AttackAhead())],
                () => [Say.Event(AnimationCtrlBase.Skill), .. Say.Times(5, () => Say.Attack(Say.Weapon(1, 5110)))],
                () => [Say.Attack(Say.Weapon(3, 3039))]),
            Say.Wait(500, 1200), Say.Approach(7), Say.Attack(Say.Weapon(3, 8076)),
        ]);
    }

    /// <summary>Lays the zones right away, while the boss still walks. So this move has no steps of its own.</summary>
    private ActionBasic.ActionBase[] LayZones()
    {
        zones.Lay(m_Entity, ZoneCount);
        return [];
    }
}
