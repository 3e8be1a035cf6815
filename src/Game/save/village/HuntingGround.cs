using Game.App;

namespace Game.Save;

/// <summary>The hunters: how long they have been out, and what they bring.</summary>
public sealed class HuntingGround(LocalSave save)
{
    private const int HuntersCall = 159; // seconds, in Config_config

    private long SinceHunt => TimeAPI.GetTime() - (long)save.GetBuildData(Building.HuntingGround).UpdateTime;

    /// <summary>Hunts a day that cost nothing.</summary>
    public int FreeHunts() => GameConfig.GetValue<int>(Tuning.FreeHunts) + GameConfig.GetPassPrivilege(Privilege.FreeHunts);

    public bool HasFreeHunt() => save.Village.Has(Building.HuntingGround) && save.RunData.HuntingFreeTimes < FreeHunts();

    public bool IsLate(bool isPop) =>
        save.Village.Has(Building.HuntingGround) && SinceHunt > GameConfig.GetValue<int>(isPop ? HuntersCall : Tuning.ShortestHunt);

    /// <summary>Seconds until the hunting ground is full.</summary>
    public int LongestHunt() => LocalModelManager.Instance.BuildList.Hunting?.ValueNum ?? -1;

    /// <summary>Seconds that the hunters have been out, as far as they count.</summary>
    public int TimeOut() => (int)Math.Clamp(SinceHunt, 0, Math.Max(0, LongestHunt()));

    public (int Experience, int Gold) Find(int seconds) =>
        HuntRules.Of(LocalModelManager.Instance, save.RunData, save.GetBuildData(Building.HuntingGround).Level, seconds);

    public bool IsFull() => save.Village.Has(Building.HuntingGround) && SinceHunt > LongestHunt();
}
