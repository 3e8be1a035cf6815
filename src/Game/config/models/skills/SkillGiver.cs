namespace TableTool;

/// <summary>Who teaches a skill: the first gods have the numbers from 1 to 6, and all others a name here.</summary>
public static class SkillGiver
{
    /// <summary>Makes a skill of the hero better.</summary>
    public const int SkillUpgrade = 8;

    public const int Wizard = 9, Trader = 10, Artisan = 11, GodRoom = 12, Wheel = 13, Blessing = 15, WizardSkill = 16;

    /// <summary>The god who comes in later journeys only.</summary>
    public const int Mulch = 17;

    /// <summary>Whether it is a god whom the hero can follow.</summary>
    public static bool IsGod(int giver) => giver is (>= 1 and <= 6) or Mulch;

    /// <summary>Whether it is a god who teaches skills of his own. One of them teaches everybody, and nobody has to follow him.</summary>
    public static bool Teaches(int giver) => IsGod(giver) || giver == GodRoom;

    /// <summary>The name of a god's picture; null for whoever is no god.</summary>
    public static string? PictureOf(int giver) => giver switch
    {
        GodRoom => "musicgod_7",
        Mulch => "musicgod_8",
        _ when IsGod(giver) => $"musicgod_{giver}",
        _ => null,
    };
}
