using Game.Ui;

namespace Game.Battle;

/// <summary>An object that gives something at once, without a window. Then the room goes on.</summary>
public abstract class GiftObject : EventWindowBase
{
    private const int TakeEffect = 6000002;
    private const float GiveSeconds = 0.5f;

    protected abstract void Give(EntityHero hero);

    protected override void OnEnter()
    {
        SetTouchable(false);
        base.OnEnter();
    }

    protected sealed override void OpenWindow()
    {
        if (GameLogic.Self is { } hero)
        {
            GameLogic.Release.Mode.RoomGenerate?.CleanRoomSkillData();
            hero.PlayEffect(TakeEffect);
            Give(hero);
        }

        shadow?.SetActive(false);
        if (TryCreateEventsProxy.Arguments?.Callback is { } goOn)
            sequences.After(GiveSeconds, () =>
            {
                goOn();
                Miss();
            });
    }
}

/// <summary>The dove of the post office, which raises the hero's full health.</summary>
public sealed class EventAngelGoodNewCtrl : GiftObject
{
    protected override void Give(EntityHero hero) => hero.m_EntityData.ExcuteAttributes("HPMax% + 20");
}

/// <summary>Gold that somebody dropped on purpose.</summary>
public sealed class EventDropGoldCtrl : GiftObject
{
    protected override void Give(EntityHero hero) => Map.CreateDropGold();
}
