using Qel.Util;

namespace Game.Battle;

/// <summary>The hero leaves the rooms of the stage for one beside them: he says the spell, and then he is there.</summary>
public sealed class Farewell
{
    private const int Spell = 10007013;
    private const float Spoken = 2.1f;

    private readonly SequencePool steps = new();
    private readonly JoyHold stick = new();

    public void Begin(Action enter)
    {
        if (GameLogic.Self is not { } hero)
            return;
        stick.Hold();
        GameLogic.PlayEffect(Spell, hero.position);
        hero.m_AniCtrl?.SendEvent("Skill", force: true, playSound: true);
        steps.After(Spoken, () =>
        {
            stick.Free();
            enter();
        });
    }

    public void End()
    {
        steps.Clear();
        stick.Free();
    }
}
