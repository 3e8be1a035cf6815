using System.Numerics;
using Engine.Ui;
using Game.Battle;

namespace Game.Services;

/// <summary>Shows messages of one kind. There is a short pause between them, and each new one moves the others up.</summary>
/// <param name="moveUpDistance">By how many units a new message moves the others up.</param>
/// <param name="pauseSeconds">Seconds between the beginnings of two messages.</param>
/// <param name="onReady">Called when the next message may begin.</param>
internal sealed class RisingTips<T>(string template, float moveUpDistance, float pauseSeconds,
    [IdOf("Sound_sound")] int sound, Action onReady) where T : FadingTip, new()
{
    private readonly List<T> messages = [];

    /// <summary>Whether the next message still has to wait.</summary>
    public bool IsBusy { get; private set; }

    public List<T> Shown => messages.FindAll(static tip => tip.Exists() && tip.IsPlay);

    public bool IsShown(Predicate<T> matches) => Shown.Exists(matches);

    /// <summary>Begins a message. The caller fills it and plays it.</summary>
    public T Begin()
    {
        IsBusy = true;
        var lift = Shown is [var other, ..] ? other.Lift : 0;
        MoveUp(moveUpDistance);
        Tweens.After(pauseSeconds, () =>
        {
            IsBusy = false;
            onReady();
        }).InRealTime();
        SoundManager.Instance?.PlayOnce(sound);
        var newest = FindOrMake();
        newest.Lift = lift;
        return newest;
    }

    /// <summary>Moves all messages up, but not the newest one, for which there has to be room.</summary>
    public void MoveUp(float distance, T? newest = null)
    {
        foreach (var tip in Shown)
            if (tip != newest)
                tip.MoveUp(distance);
    }

    /// <summary>
    /// Keeps what the player looks at now free of messages: a window may have closed, or another page come. Those that he had read when he went
    /// on leave, and others look for a new place.
    /// </summary>
    /// <param name="isRead">Whether the player had read a message when he last pressed something.</param>
    public void KeepClear(Predicate<T> isRead)
    {
        if (BattleTime.IsRunning || Shown.FindAll(static tip => !tip.IsLeaving) is not [_, ..] staying)
            return;
        if (!new SeenPlaces(TipsLayer.Get()).AreHiddenBy(staying.ConvertAll(static tip => tip.RestArea)))
            return;
        foreach (var tip in staying.FindAll(isRead))
            tip.Leave();
        FindRoom();
    }

    /// <summary>Moves all messages together, and those that come while they can be seen begin there, too.</summary>
    public void Raise(float distance)
    {
        foreach (var tip in Shown)
            tip.Lift += distance;
        MoveUp(distance);
    }

    /// <summary>
    /// Moves all messages to the nearest place where they hide no words. In a fight they keep clear of its texts by themselves.
    /// </summary>
    /// <param name="nextCount">How many more are about to begin, and shall find room there, too.</param>
    public void FindRoom(int nextCount = 0)
    {
        if (BattleTime.IsRunning || Shown.FindAll(static tip => !tip.IsLeaving) is not [_, ..] messagesToMove)
            return;
        Singletons.Get<UiScreen>().UpdateLayout();
        var plates = messagesToMove.ConvertAll(static tip => tip.RestArea);
        var highest = plates.MaxBy(static plate => plate.Max.Y);
        for (var next = 1; next <= nextCount; next++)
        {
            var rise = new Vector2(0, next * moveUpDistance);
            plates.Add(new(highest.Min + rise, highest.Max + rise));
        }

        Raise(new SeenPlaces(TipsLayer.Get()).FindLift(plates));
    }

    /// <summary>Hides messages at once.</summary>
    public void Hide(Predicate<T> matches)
    {
        foreach (var tip in Shown)
            if (matches(tip))
                tip.Hide();
    }

    /// <summary>Finds a message that is not shown now, or makes one.</summary>
    public T FindOrMake()
    {
        messages.RemoveAll(static tip => !tip.Exists());
        if (messages.Find(static tip => !tip.IsPlay) is { } free)
        {
            free.Transform.SetAsLastSibling(); // above a question that has come since it was last shown
            return free;
        }

        messages.Add(Singletons.Get<Templates>().Make(template, TipsLayer.Get()).GetOrAddComponent<T>());
        return messages[^1];
    }
}
