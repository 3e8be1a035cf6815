namespace Game.Battle;

/// <summary>
/// Does nothing by itself: leaves numbers of the skill where rooms, monsters, bullets and other skills look them up, under the name of
/// the class. A number is named like the skill's own and has a default, as in <c>("hitratio", 0.2f)</c>.
/// </summary>
public abstract class NumbersEffect(params NumbersEffect.Entry[] numbers) : SkillAloneBase
{
    /// <param name="Key">The name under which others find it.</param>
    /// <param name="From">The skill's number; null when the item that carries the skill has rolled it.</param>
    /// <param name="Per">What it is divided by.</param>
    public readonly record struct Entry(string Key, string? From, float Real, int? Whole, float Per = 1)
    {
        public static implicit operator Entry((string Key, float Value) number) => new(number.Key, number.Key, number.Value, null);

        public static implicit operator Entry((string Key, int Value) number) => new(number.Key, number.Key, number.Value, number.Value);
    }

    /// <summary>The class under whose name they are found.</summary>
    protected virtual string Under => ClassName;

    protected virtual EntityBase? Store => GameLogic.Self;

    /// <summary>Replaces what others of the class have left, instead of adding to it.</summary>
    protected virtual bool Replaces => false;

    protected override void OnInstall()
    {
        foreach (var (key, from, real, whole, per) in numbers)
            if (whole is { } number)
                Publish(key, GetInt(from!, number), Under, Store, Replaces);
            else
                Publish(key, (from is null ? Rolled(real).first : GetFloat(from, real)) / per, Under, Store, Replaces);
    }

    /// <summary>The first number that the item has rolled, by default per cent.</summary>
    protected static Entry Roll(string key, float per = 100, float defineVal = 0) => new(key, null, defineVal, null, per);

    /// <summary>A number that others know by another name.</summary>
    protected static Entry As(string key, string from, float defineVal, float per = 1) => new(key, from, defineVal, null, per);

    /// <inheritdoc cref="As(string, string, float, float)"/>
    protected static Entry As(string key, string from, int defineVal) => new(key, from, 0, defineVal);
}

/// <summary>Numbers on the hero, whoever has the skill.</summary>
public abstract class SharedNumbers(params NumbersEffect.Entry[] numbers) : NumbersEffect(numbers);

/// <summary>Numbers on the fighter that has the skill.</summary>
public abstract class OwnNumbers(params NumbersEffect.Entry[] numbers) : NumbersEffect(numbers)
{
    protected override EntityBase? Store => m_Entity;
}

/// <summary>Numbers on the hero of which the last counts.</summary>
public abstract class LatestNumbers(params NumbersEffect.Entry[] numbers) : NumbersEffect(numbers)
{
    protected override bool Replaces => true;
}

/// <summary>Numbers on the fighter that another skill reads: it is told when they come and when they go.</summary>
public abstract class ToldNumbers(int action, params NumbersEffect.Entry[] numbers) : OwnNumbers(numbers)
{
    protected override void OnInstall()
    {
        AtEnd(Tell);
        base.OnInstall();
        Tell();
    }

    private void Tell() => m_Entity.OnSkillAction?.Invoke(action);
}
