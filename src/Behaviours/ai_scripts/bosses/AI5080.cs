/*
 * Draws its next steps from six attacks each time OnInit runs, and once, when health is low,
 * replaces them with a rage. StartRage takes effect at once and returns only a wait as its step.
 * Seldom guards one of the attacks with a timer that outlasts the single draw.
 */
namespace Game.Battle;

/// <summary>Six kinds of attacks. When little of its health is left it flies into a rage.</summary>
public sealed class AI5080 : WordedScript
{
    private const int Rage = 3500111, Pause = 15000;
    private const float Weak = 0.2f;
    private const string Stronger = "Attack% + 100";

    private readonly OwnEffect rageEffect = new();
    /// <summary>
    /// Null until the guarded attack is first used; after that it holds the timer of the latest
    /// use.
    /// </summary>
    private ConditionBase? rest;
    private bool hasRaged;

    protected override void OnAIDeInit() => rageEffect.End();

    protected override void OnInit()
    {
        bReRandom = true;
        var steps = Say.Drawn(
            2,
            () =>
            [
                Say.Attack(Say.Weapon(8, 6997)), Say.Fixed(Say.Ahead(Say.Weapon(9, 6998)), Say.Ahead(Say.Weapon(10, 6999))),
                Say.Wait(1000),
            ],
            () => [Say.Attack(), .. Enumerable.Range(0, 4).Select(i => Say.Attack(Say.Weapon(i, 7001 + i))), Say.Wait(500)],
            () => Say.Times(3, () => Say.Seq(Say.Move(m => new AIMove5080(m, 1, 2000)), Say.Wait(500))),
            Seldom,
            () => [Say.Attack(Say.Weapon(5, 7006)), Say.Attack(Say.Weapon(5, 7006)), Say.Wait(3200)],
            () => [Say.Attack(Say.Weapon(6, 7007)), Say.Wait(4000)]);
        Add(CanRage() ? StartRage() : steps);
    }

    /// <summary>
    /// Health must be below 20 percent, not equal to it, and hasRaged lets this happen only once.
    /// </summary>
    private bool CanRage() => !hasRaged && m_Entity.m_EntityData.GetHPPercent() < Weak;

    private ActionBase[] StartRage()
    {
        hasRaged = true;
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: true, playSound: true);
        m_Entity.PlayEffect(Rage, onLoaded: shown => rageEffect.Shown = shown);
        m_Entity.m_Body?.SetMaterial(true, "KuangBao");
        GameLogic.ModifyAttributes(m_Entity, Stronger, del: false, force: true);
        // Takes the bonus back with the same text that gave it, so both calls have to use the same
        // constant.
        AtEnd(() => GameLogic.ModifyAttributes(m_Entity, Stronger, del: true, force: true));
        return [Say.Wait(3500)];
    }

    /// <summary>Spares an attack until it has rested from the last.</summary>
    private ActionBase[] Seldom()
    {
        // A null timer does not equal false, so the first use goes through. While the timer runs,
        // the draw yields no steps.
        if (rest?.IsEnd() == false)
            return [];
        // The pause starts when the steps are drawn, before the attack itself has run.
        rest = AIMoveBase.GetConditionTime(Pause);
        return [Say.Attack(Say.Weapon(4, 7005)), Say.Wait(1500)];
    }
}
