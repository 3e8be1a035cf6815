using Game.App;

namespace Game.Save;

/// <summary>The hunters: how long they have been out, and what they bring.</summary>
public sealed class HuntingGround(LocalSave save)
{
    private const int HuntersCall = 159; // a row of Config_config: the seconds after which hunters are announced by a window

    private long SinceHunt => TimeAPI.GetTime() - (long)save.GetBuildData(Building.HuntingGround).UpdateTime;

    /// <summary>How many hunts are free each day.</summary>
    public int FreeHunts() => GameConfig.GetValue<int>(Tuning.FreeHunts) + GameConfig.GetPassPrivilege(Privilege.FreeHunts);

    public bool HasFreeHunt() => save.Village.Has(Building.HuntingGround) && save.RunData.HuntingFreeTimes < FreeHunts();

    /// <summary>Whether the hunters have been out for so long that the player should collect what they have.</summary>
    /// <param name="isForWindow">Asks for a window that opens by itself, which needs another time than a badge.</param>
    public bool ShouldCollect(bool isForWindow) =>
        save.Village.Has(Building.HuntingGround) && SinceHunt > GameConfig.GetValue<int>(isForWindow ? HuntersCall : Tuning.ShortestHunt);

    /// <summary>The seconds after which the hunting ground is full.</summary>
    public int LongestHunt() => LocalModelManager.Instance.BuildList.Hunting?.ValueNum ?? -1;

    /// <summary>For how many seconds the hunters have been out, at most until the hunting ground is full.</summary>
    public int SecondsOut() => (int)Math.Clamp(SinceHunt, 0, Math.Max(0, LongestHunt()));

    public (int Experience, int Gold) LootAfter(int seconds) =>
        HuntRules.Of(LocalModelManager.Instance, save.RunData, save.GetBuildData(Building.HuntingGround).Level, seconds);

    public bool IsFull() => save.Village.Has(Building.HuntingGround) && SinceHunt > LongestHunt();
}
