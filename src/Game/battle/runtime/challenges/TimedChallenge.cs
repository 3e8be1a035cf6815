using Engine.Ui;

namespace Game.Battle;

/// <summary>A challenge with a countdown on the screen.</summary>
public abstract class TimedChallenge : ChallengeModeBase
{
    private Sequence? clock;

    protected int alltime { get; private set; }

    protected int currenttime { get; private set; }

    protected Label? Text_Value { get; private set; }

    /// <summary>Whether the countdown also runs while the battle is paused.</summary>
    protected virtual bool UsesRealTime => false;

    /// <summary>Whether the countdown waits while the hero lies there. In its last second nobody can win any more.</summary>
    protected virtual bool WaitsForHero => currenttime > 1;

    /// <summary>Whether the countdown stands still.</summary>
    protected virtual bool IsWaiting => WaitsForHero && GameLogic.Self?.GetIsDead() == true;

    protected virtual string TextPath => nameof(Text_Value);

    protected override void OnInit() => SetTime(ReadNumber(mData));

    protected override void OnStart()
    {
        ShowTime();
        clock = Tweens.Every(1, OnSecondPassed);
        if (UsesRealTime)
            clock.InRealTime();
    }

    protected override void OnDeInit() => StopClock();

    protected void StopClock() => clock?.Kill();

    protected void SetTime(int seconds) => currenttime = alltime = seconds;

    protected virtual string GetTimeText() => $"{currenttime}";

    /// <summary>Called after each second but the last.</summary>
    protected virtual void OnUpdate()
    {
    }

    protected abstract void OnTimeOver();

    protected virtual void ShowTime()
    {
        Text_Value ??= FindLabel(TextPath);
        if (Text_Value.Exists())
            Text_Value!.Text = GetTimeText();
    }

    private void OnSecondPassed()
    {
        if (IsWaiting)
            return;
        currenttime--;
        ShowTime();
        if (currenttime > 0)
        {
            OnUpdate();
            return;
        }

        StopClock();
        OnTimeOver();
    }
}
