using Qel.Util;

namespace Game.Battle;

/// <summary>Takes the hero to a side room: he casts a spell, and then the room is entered.</summary>
public sealed class Farewell
{
    private const int SpellEffect = 10007013;
    private const float SpellSeconds = 2.1f;

    private readonly SequencePool steps = new();
    private readonly JoyHold stick = new();

    public void Begin(Action enter)
    {
        if (GameLogic.Self is not { } hero)
            return;
        stick.Hold();
        GameLogic.PlayEffect(SpellEffect, hero.position);
        hero.m_AniCtrl?.SendEvent("Skill", force: true, playSound: true);
        steps.After(SpellSeconds, () =>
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
