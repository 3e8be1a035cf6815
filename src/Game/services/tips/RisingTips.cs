namespace Game.Services;

/// <summary>Messages of one kind. They begin a little apart, and each pushes those before it up.</summary>
/// <param name="step">Units by which they are pushed.</param>
/// <param name="apart">Seconds between the beginnings of two.</param>
/// <param name="next">Called when the next one may begin.</param>
internal sealed class RisingTips<T>(string template, float step, float apart,
    [IdOf("Sound_sound")] int sound, Action next) where T : FadingTip, new()
{
    private readonly List<T> made = [];

    /// <summary>Set while the next one has to wait.</summary>
    public bool IsBusy { get; private set; }

    public bool IsShown(Predicate<T> which) => made.Exists(tip => tip.Exists() && tip.IsPlay && which(tip));

    /// <summary>The one that begins now; the caller fills it.</summary>
    public T Begin()
    {
        IsBusy = true;
        foreach (var tip in made)
            if (tip.Exists() && tip.IsPlay)
                tip.MoveUp(step);
        Tweens.After(apart, () =>
        {
            IsBusy = false;
            next();
        }).RealTime();
        SoundManager.Instance?.PlayOnce(sound);
        return Free();
    }

    /// <param name="before">In real seconds: those that began later stay.</param>
    public void Hide(double before = double.PositiveInfinity)
    {
        foreach (var tip in made)
            if (tip.Exists() && tip.IsPlay && tip.Begun < before)
                tip.Hide();
    }

    public T Free()
    {
        made.RemoveAll(static tip => !tip.Exists());
        if (made.Find(static tip => !tip.IsPlay) is { } free)
            return free;
        made.Add(Singletons.Get<Templates>().Make(template, TipsLayer.Get()).GetOrAddComponent<T>());
        return made[^1];
    }
}
