using ClientLogic.Data;
using Game.Core;

namespace Game.Save;

/// <summary>What the village gathers while its hero is away.</summary>
public static class Absence
{
    /// <summary>The seconds after which the village gathers no more.</summary>
    public const int MaxSeconds = 4 * TimeAPI.Hour;

    private const float GoldPerSecond = 0.06f;

    /// <summary>For each time that the levels of all pets add up to this number, the village gathers as much gold again.</summary>
    private const int PetLevelStep = 50;

    private const int MaxFinds = 100;

    /// <summary>The gold that the village gathers in some seconds, with the help of the pets.</summary>
    public static int Gold(long seconds, DPlayerGameRunData run)
    {
        var petLevels = 0;
        foreach (var pet in run.BabyList.AsSpan())
            petLevels += pet.Level;
        return (int)(seconds * GoldPerSecond * (petLevels / PetLevelStep + 1));
    }

    /// <summary>
    /// What the village finds: for each hour a drop of the last chapter that was won, whichever journey is chosen now. An hour that was not
    /// whole has the chance of its part. Until the player takes them, the finds only grow with the time, so that he gets what he was shown,
    /// whenever he looks.
    /// </summary>
    /// <param name="characterId">The player's number.</param>
    /// <param name="timesTaken">How often he has taken finds before.</param>
    public static IEnumerable<LocalSave.RewardData> Finds(long seconds,
        long characterId, int timesTaken, DPlayerGameRunData run, LocalModelManager tables)
    {
        var lastWon = FurthestChapter.Of(run, tables.CarnivalWeeks, Station.Story).Stage;
        var chapter = tables.Stage_Level_stagechapter.GetBeanByChapter(lastWon);
        var dropRows = tables.Drop_FakeDrop;
        var dropRow = dropRows.GetBeanById(chapter?.EquipDropID ?? 0);
        // The first rows are drops that the hero finds once only. They must not come each hour.
        while (dropRow is { RandNum: 1 } && dropRow.JumpDrop != dropRow.ID)
            dropRow = dropRows.GetBeanById(dropRow.JumpDrop);
        if (dropRow is null || tables.Drop_Drop.GetBeanById(dropRow.DropID) is not { } drop)
            return [];
        var secondsAway = Math.Min(seconds, MaxFinds * TimeAPI.Hour);
        var dice = new XRandom(characterId ^ ((long)timesTaken << 20));
        var (hours, rest) = Math.DivRem((int)secondsAway, TimeAPI.Hour);
        if (dice.nextInt(TimeAPI.Hour) < rest)
            hours++;
        return Enumerable.Range(0, hours)
            .SelectMany(_ => drop.Open((min, max) => min + dice.nextInt(Math.Max(1, max - min + 1))));
    }
}
