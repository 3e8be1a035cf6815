using ClientLogic.Data;

namespace Game.Save;

/// <summary>What the village gathers while its hero is away.</summary>
public static class Absence
{
    /// <summary>Seconds after which it stops: as many as a hundred finds.</summary>
    public const int Longest = 360_000;

    private const float GoldEachSecond = 0.06f;
    private const int PetStep = 50;

    /// <summary>The pets help: each so many of their levels bring the same again.</summary>
    public static int Gold(long seconds, DPlayerGameRunData run)
    {
        var pets = 0;
        foreach (var pet in run.BabyList.AsSpan())
            pets += pet.Level;
        return (int)(Math.Min(seconds, Longest) * GoldEachSecond * (pets / PetStep + 1));
    }
}
