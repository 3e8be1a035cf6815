namespace Game.Battle;

/// <summary>
/// Does nothing by itself: leaves numbers of the skill on the hero, where rooms, monsters, bullets and other skills look them up. Each
/// is named like the skill's own number and has a default.
/// </summary>
public abstract class SharedNumbers(params SharedNumbers.Entry[] numbers) : SkillAloneBase
{
    public readonly record struct Entry(string Key, float Real, int? Whole)
    {
        public static implicit operator Entry((string Key, float Value) number) => new(number.Key, number.Value, null);

        public static implicit operator Entry((string Key, int Value) number) => new(number.Key, 0, number.Value);
    }

    protected override void OnInstall()
    {
        foreach (var (key, real, whole) in numbers)
            if (whole is { } number)
                Publish(key, GetInt(key, number));
            else
                Publish(key, GetFloat(key, real));
    }
}
