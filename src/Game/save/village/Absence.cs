using ClientLogic.Data;
using Game.Core;

namespace Game.Save;

/// <summary>What the village gathers while its hero is away.</summary>
public static class Absence
{
    /// <summary>How long the village gathers until it can keep no more, in seconds.</summary>
    public const int Longest = 4 * TimeAPI.Hour;

    private const float GoldEachSecond = 0.06f;
    private const int PetStep = 50, MostFinds = 100;

    /// <summary>The pets help: each so many of their levels bring the same again.</summary>
    public static int Gold(long seconds, DPlayerGameRunData run)
    {
        var pets = 0;
        foreach (var pet in run.BabyList.AsSpan())
            pets += pet.Level;
        return (int)(seconds * GoldEachSecond * (pets / PetStep + 1));
    }

    /// <summary>
    /// Something of the last won chapter for each hour. Who asks again on the same
    /// day gets the same, so that the player sees beforehand what he will get.
    /// </summary>
    /// <param name="back">When he came back.</param>
    public static IEnumerable<LocalSave.RewardData> Finds(long seconds,
        long character, uint back, DPlayerGameRunData run, LocalModelManager tables)
    {
        var chapter = tables.Stage_Level_stagechapter.GetBeanByChapter(run.GetCurWeeksInfo(Station.Story).CurStage - 1);
        var steps = tables.Drop_FakeDrop;
        var step = steps.GetBeanById(chapter?.EquipDropID ?? 0);
        // What only the hero's first runs find would come again each hour.
        while (step is { RandNum: 1 } && step.JumpDrop != step.ID)
            step = steps.GetBeanById(step.JumpDrop);
        if (step is null || tables.Drop_Drop.GetBeanById(step.DropID) is not { } drop)
            return [];
        var away = Math.Min(seconds, MostFinds * TimeAPI.Hour);
        var dice = new XRandom(character ^ away ^ ((long)back / TimeAPI.Day << 20));
        return Enumerable.Range(0, (int)away / TimeAPI.Hour)
            .SelectMany(_ => drop.Open((least, most) => least + dice.nextInt(Math.Max(1, most - least + 1))));
    }
}
