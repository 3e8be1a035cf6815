namespace Game.Battle;

/// <summary>
/// Makes another skill of the hero better. Whichever of the two comes second finds the other: the upgrade by itself, the other skill
/// through <see cref="Learned"/>.
/// </summary>
/// <typeparam name="T">The effect that it changes.</typeparam>
public abstract class Upgrade<T> : SkillAloneBase where T : SkillAloneBase
{
    protected abstract void OnLearn(T main);

    protected abstract void OnForget(T main);

    protected override void OnInstall()
    {
        AtEnd(() =>
        {
            if (Learned.Find<T>() is { } main)
                OnForget(main);
        });
        if (Learned.Find<T>() is { } main)
            OnLearn(main);
    }
}

/// <summary>What the hero has learned.</summary>
public static class Learned
{
    /// <summary>The effect of that class, in the skill of the same number.</summary>
    public static T? Find<T>() where T : SkillAloneBase => GameLogic.Self?.TryGetEffect<T>(Number<T>.Id);

    private static class Number<T>
    {
        public static readonly int Id = int.Parse(typeof(T).Name.AsSpan("SkillAlone".Length));
    }
}
