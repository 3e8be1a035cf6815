using System.Globalization;

namespace TableTool;

/// <summary>The rooms of one chapter with their strength in the player's week.</summary>
public sealed partial class Stage_LevelData
{
    /// <summary>The usual defence in a room that the tables do not know.</summary>
    public const int UsualDefence = 100;

    private readonly List<Stage_LevelDataOne> rooms;

    public Stage_LevelData(int stage, List<Stage_Level_chapter> rows, WeekDifficulty week)
    {
        Stage = stage;
        rooms = [.. rows.Select(row => new Stage_LevelDataOne(row, week))];
    }

    /// <summary>How many rooms the chapter has.</summary>
    public int Count => rooms.Count;

    /// <summary>A room, counted from 1.</summary>
    public Stage_LevelDataOne? Find(int room) => room >= 1 && room <= Count ? rooms[room - 1] : null;

    public long GetDefence(int room) => Find(room)?.StandardDefence ?? UsualDefence;

    public List<string> GetAttributes(int room, int mode) => Find(room)?.Attributes[WeekDifficulty.VariantOf(mode)] ?? [];

    public List<string> GetMapAttributes(int room, int mode) => Find(room)?.MapAttributes[WeekDifficulty.VariantOf(mode)] ?? [];
}

/// <summary>One room of a chapter. Its attributes come in three variants: for chapters, the hero mode and the secret realm.</summary>
public sealed partial class Stage_LevelDataOne(Stage_Level_chapter row, WeekDifficulty week)
{
    public long StandardDefence { get; } = row.StandardDefence;

    public List<string>[] Attributes { get; } = week.MonsterTexts(row.RoomID, row.Attributes);

    public List<string>[] MapAttributes { get; } = week.TrapTexts(row.RoomID, row.MapAttributes);
}

/// <summary>Makes the monsters and traps of a room as strong as a week wants them.</summary>
public sealed class WeekDifficulty(LocalModelManager tables, int week)
{
    private const int VariantCount = 3;

    /// <summary>0 for chapters, 1 for the hero mode, 2 for the secret realm.</summary>
    public static int VariantOf(int mode) => mode is Station.HeroRoad or Station.Realm ? mode : 0;

    /// <summary>The attribute texts of a room's monsters in each variant.</summary>
    public List<string>[] MonsterTexts(string? roomId, string[]? texts) => AdjustTexts(roomId, texts, MonsterChanges);

    /// <summary>The attribute texts of a room's traps in each variant.</summary>
    public List<string>[] TrapTexts(string? roomId, string[]? texts) => AdjustTexts(roomId, texts, TrapChanges);

    /// <summary>The texts of a room in each variant. Texts that the week sets replace those of the room for the same attribute.</summary>
    private List<string>[] AdjustTexts(string? roomId, string[]? texts, Func<Monster_Difficulty, int, IEnumerable<string>> changesOf)
    {
        var row = int.TryParse(roomId, out var id) ? tables.Monster_Difficulty.GetBeanById(id) : null;
        return [.. Enumerable.Range(0, VariantCount).Select(AdjustVariant)];

        List<string> AdjustVariant(int variant) => Replace(texts ?? [], row is null ? [] : [.. changesOf(row, variant)]);
    }

    private IEnumerable<string> MonsterChanges(Monster_Difficulty row, int variant)
    {
        var (attack, hp) = variant switch
        {
            Station.HeroRoad => (row.Attack2, row.HPMax2),
            Station.Realm => (row.AttackSecret, row.HPMaxSecret),
            _ => (row.Attack, row.HPMax),
        };
        if (week < 0 || week >= attack.Length || week >= hp.Length)
            return [];
        return [ChangeText("AttackInit%", attack[week]), ChangeText("HPMaxInit%", hp[week]), ChangeText("BodyHitInit%", attack[week])];
    }

    private IEnumerable<string> TrapChanges(Monster_Difficulty row, int variant)
    {
        var hit = variant switch
        {
            Station.HeroRoad => row.TrapHit2,
            Station.Realm => row.TrapHitSecret,
            _ => row.TrapHit,
        };
        return week >= 0 && week < hit.Length ? [ChangeText("TrapHit%", hit[week])] : [];
    }

    private static List<string> Replace(string[] texts, string[] changes) =>
        [.. texts.Where(text => !changes.Any(change => NameOf(change).SequenceEqual(NameOf(text)))), .. changes];

    private static ReadOnlySpan<char> NameOf(string text)
    {
        var end = text.IndexOf(' ');
        return end < 0 ? text : text.AsSpan(0, end);
    }

    /// <summary>Writes a percentage as the change of an attribute: 130 as "+ 30", 80 as "- 20".</summary>
    private static string ChangeText(string attribute, int percent) =>
        string.Create(CultureInfo.InvariantCulture, $"{attribute} {(percent >= 100 ? '+' : '-')} {Math.Abs(percent - 100)}");
}
