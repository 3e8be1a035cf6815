namespace Game.Battle;

/// <summary>
/// Does nothing but share numbers of the skill with rooms, monsters, bullets and other skills, which find them under the name of
/// the class. Each entry names a number of the skill and its default, as in <c>("hitratio", 0.2f)</c>.
/// </summary>
public abstract class NumbersEffect(params NumbersEffect.Entry[] numbers) : SkillAloneBase
{
    /// <param name="Key">The name under which the number is shared.</param>
    /// <param name="SourceKey">The name of the skill's own number; null for a number that the item with the skill has rolled.</param>
    /// <param name="Divisor">What the number is divided by.</param>
    public readonly record struct Entry(string Key, string? SourceKey, float RealDefault, int? WholeDefault, float Divisor = 1)
    {
        public static implicit operator Entry((string Key, float Value) number) =>
            new(number.Key, number.Key, number.Value, WholeDefault: null);

        public static implicit operator Entry((string Key, int Value) number) => new(number.Key, number.Key, number.Value, number.Value);
    }

    /// <summary>The name of the class under which the numbers are shared.</summary>
    protected virtual string SharedName => ClassName;

    protected virtual EntityBase? Holder => GameLogic.Self;

    /// <summary>Whether the numbers replace those of earlier effects. Otherwise they are added to them.</summary>
    protected virtual bool ReplacesOthers => false;

    protected override void OnInstall()
    {
        foreach (var entry in numbers)
            if (entry.WholeDefault is { } wholeDefault)
                Publish(entry.Key, GetInt(entry.SourceKey!, wholeDefault), SharedName, Holder, ReplacesOthers);
            else
                Publish(entry.Key, ReadRealNumber(entry) / entry.Divisor, SharedName, Holder, ReplacesOthers);
    }

    /// <summary>The first number that the item has rolled; by default it is in per cent.</summary>
    protected static Entry RolledByItem(string key, float divisor = 100, float defaultValue = 0) =>
        new(key, SourceKey: null, defaultValue, WholeDefault: null, divisor);

    /// <summary>A number in per cent, which is shared as a fraction.</summary>
    protected static Entry Percentage(string key, float defaultValue) =>
        new(key, key, defaultValue, WholeDefault: null, Divisor: 100);

    /// <summary>A number that is shared under another name.</summary>
    protected static Entry Renamed(string key, string sourceKey, float defaultValue) =>
        new(key, sourceKey, defaultValue, WholeDefault: null);

    /// <inheritdoc cref="Renamed(string, string, float)"/>
    protected static Entry Renamed(string key, string sourceKey, int defaultValue) => new(key, sourceKey, 0, defaultValue);

    private float ReadRealNumber(Entry entry) =>
        entry.SourceKey is { } key ? GetFloat(key, entry.RealDefault) : RolledNumbers(entry.RealDefault).first;
}

/// <summary>Numbers that are shared at the hero, whichever fighter has the skill.</summary>
public abstract class SharedNumbers(params NumbersEffect.Entry[] numbers) : NumbersEffect(numbers);

/// <summary>Numbers that are shared at the fighter that has the skill.</summary>
public abstract class OwnNumbers(params NumbersEffect.Entry[] numbers) : NumbersEffect(numbers)
{
    protected override EntityBase? Holder => m_Entity;
}

/// <summary>Numbers that are shared at the hero, where the newest replaces earlier ones.</summary>
public abstract class LatestNumbers(params NumbersEffect.Entry[] numbers) : NumbersEffect(numbers)
{
    protected override bool ReplacesOthers => true;
}

/// <summary>Numbers at the fighter that another skill reads. An action tells that skill when the numbers change.</summary>
public abstract class AnnouncedNumbers(int action, params NumbersEffect.Entry[] numbers) : OwnNumbers(numbers)
{
    protected override void OnInstall()
    {
        AtEnd(Notify);
        base.OnInstall();
        Notify();
    }

    private void Notify() => m_Entity.OnSkillAction?.Invoke(action);
}
