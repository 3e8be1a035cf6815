/*
 * Queues one of six attack moves, none more than twice in a row, unless low health sets off the
 * rage, which takes the place of the drawn move. OnInit makes this choice, and hasRaged lets the
 * rage come only once, even if the boss is healed and hurt again. Its effect and attribute bonus
 * outlast the queued steps, so OnAIDeInit and a CallAtEnd callback take them back.
 */
namespace Game.Battle;

/// <summary>Six kinds of attacks. When little of its health is left it flies into a rage.</summary>
public sealed class AI5080 : WordedScript
{
    private const int RageEffect = 3500111;
    private const int RareAttackPauseMs = 15000;
    private const float RageHealth = 0.2f;
    private const string RageAttribute = "Attack% + 100";

    private readonly OwnEffect rage = new();
    private ConditionBase? rareAttackPause;
    private bool hasRaged;

    protected override void OnAIDeInit() => rage.End();

    protected override void OnInit()
    {
        bReRandom = true;
        var steps = Say.PickMove(
            maxInARow: 2,
            () =>
            [
                Say.Attack(Say.Weapon(8, 6997)), Say.Fixed(Say.AttackAhead(Say.Weapon(9, 6998)), Say.AttackAhead(Say.Weapon(10, 6999))),
                Say.Wait(1000),
            ],
            () => [Say.Attack(), .. Enumerable.Range(0, 4).Select(i => Say.Attack(Say.Weapon(i, 7001 + i))), Say.Wait(500)],
            () => Say.Times(3, () => Say.Seq(Say.Warn(300, Say.Move(m => new AIMove5080(m, targetRatio: 1, runMs: 2000))), Say.Wait(200))),
            RareAttack,
            () => [Say.Attack(Say.Weapon(5, 7006)), Say.Attack(Say.Weapon(5, 7006)), Say.Wait(3200)],
            () => [Say.Attack(Say.Weapon(6, 7007)), Say.Wait(4000)]);
        Add(CanRage() ? StartRage() : steps);
    }

    /// <summary>
    /// The comparison is strict: at exactly 20 per cent the boss does not rage yet.
    /// </summary>
    private bool CanRage() => !hasRaged && m_Entity.m_EntityData.GetHPPercent() < RageHealth;

    private ActionBase[] StartRage()
    {
        hasRaged = true;
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: true, playSound: true);
        m_Entity.PlayEffect(RageEffect, onLoaded: loaded => rage.Shown = loaded);
        m_Entity.m_Body?.SetMaterial(isAdd: true, "KuangBao");
        GameLogic.ModifyAttributes(m_Entity, RageAttribute, undo: false, force: true);
        // The undo has to name the same attribute text as the change above, or the bonus would not
        // be cancelled out.
        CallAtEnd(() => GameLogic.ModifyAttributes(m_Entity, RageAttribute, undo: true, force: true));
        return [Say.Wait(3500)];
    }

    /// <summary>An attack that comes again after 15 seconds at the earliest; until then this move has no steps.</summary>
    private ActionBase[] RareAttack()
    {
        // Before the first use the field is null, so the comparison with false fails and the
        // attack goes ahead. The new pause starts when the move is built, not when the attack
        // ends.
        if (rareAttackPause?.IsEnd() == false)
            return [];
        rareAttackPause = AIMoveBase.GetConditionTime(RareAttackPauseMs);
        return [Say.Attack(Say.Weapon(4, 7005)), Say.Wait(1500)];
    }
}
