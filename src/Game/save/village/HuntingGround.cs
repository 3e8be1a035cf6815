using Game.App;

namespace Game.Save;

/// <summary>The hunters: how long they have been out, and what they bring.</summary>
public sealed class HuntingGround(LocalSave save)
{
    private const int HuntersCallRow = 159; // a row of Config_config: the seconds after which hunters are announced by a window

    private long SecondsSinceHunt => TimeAPI.GetTime() - (long)save.GetBuildData(Building.HuntingGround).UpdateTime;

    /// <summary>How many hunts are free each day.</summary>
    public int FreeHunts() => GameConfig.GetValue<int>(Tuning.FreeHunts) + GameConfig.GetPassPrivilege(Privilege.FreeHunts);

    public bool HasFreeHunt() => save.Village.Has(Building.HuntingGround) && save.RunData.HuntingFreeTimes < FreeHunts();

    /// <summary>Whether the hunters have been out for so long that the player should collect what they have.</summary>
    /// <param name="forWindow">Asks for a window that opens by itself, which needs another time than a badge.</param>
    public bool ShouldCollect(bool forWindow) =>
        save.Village.Has(Building.HuntingGround)
            && SecondsSinceHunt > GameConfig.GetValue<int>(forWindow ? HuntersCallRow : Tuning.MinHuntTime);

    /// <summary>The seconds after which the hunting ground is full.</summary>
    public int MaxHuntSeconds() => LocalModelManager.Instance.BuildList.Hunting?.ValueNum ?? -1;

    /// <summary>For how many seconds the hunters have been out, at most until the hunting ground is full.</summary>
    public int SecondsOut() => (int)Math.Clamp(SecondsSinceHunt, 0, Math.Max(0, MaxHuntSeconds()));

    public (int Experience, int Gold) LootAfter(int seconds) =>
        HuntRules.LootOf(LocalModelManager.Instance, save.RunData, save.GetBuildData(Building.HuntingGround).Level, seconds);

    public bool IsFull() => save.Village.Has(Building.HuntingGround) && SecondsSinceHunt > MaxHuntSeconds();
}
