namespace TableTool;

public sealed partial class Stage_Level_chapter1Model
{
    /// <summary>Attribute texts of a room's monsters, changed as the week wants them in a chapter.</summary>
    public List<string> GetAddAttributes(string? room, string[]? texts) =>
        new WeekDifficulty(Tables, WeekID).MonsterTexts(room, texts)[Station.Story];

    /// <summary>The same in the hero mode.</summary>
    public List<string> GetAddAttributes2(string? room, string[]? texts) =>
        new WeekDifficulty(Tables, WeekID).MonsterTexts(room, texts)[Station.HeroRoad];

    /// <summary>The same in the secret realm.</summary>
    public List<string> GetAddAttributesSecret(string? room, string[]? texts) =>
        new WeekDifficulty(Tables, WeekID).MonsterTexts(room, texts)[Station.Realm];

    /// <summary>Attribute texts of a room's traps, changed as the week wants them in a chapter.</summary>
    public List<string> GetMapAttributes(string? room, string[]? texts) =>
        new WeekDifficulty(Tables, WeekID).TrapTexts(room, texts)[Station.Story];

    /// <summary>The same in the hero mode.</summary>
    public List<string> GetMapAttributes2(string? room, string[]? texts) =>
        new WeekDifficulty(Tables, WeekID).TrapTexts(room, texts)[Station.HeroRoad];

    /// <summary>The same in the secret realm.</summary>
    public List<string> GetMapAttributesSecret(string? room, string[]? texts) =>
        new WeekDifficulty(Tables, WeekID).TrapTexts(room, texts)[Station.Realm];
}
