using ClientLogic.Data;

namespace Game.Save;

/// <summary>The tribe's buildings and talents.</summary>
public sealed partial class LocalSave
{
    /// <summary>The player's talents, by the group that they belong to.</summary>
    public Dictionary<int, DPlayerTalentInfo> TalentDataList { get; } = [];

    /// <summary>A building of the player; an empty record when it is not built.</summary>
    public BuildListInfo GetBuildData(int type)
    {
        if (type >= 0)
            foreach (var building in RunData.BuildList.AsSpan())
                if (building.BuildType == type)
                    return building;
        return new();
    }

    public int GetForgeGuide() => CustomData[PlayerSlot.ForgeLesson];

    public int GetBabyGuide() => CustomData[PlayerSlot.PetLesson];

    public void InitTalentData(DPlayerGameRunData run)
    {
        TalentDataList.Clear();
        foreach (var talent in run.TalentData.AsSpan())
            TalentDataList.TryAdd(talent.GroupID, talent);
        userInfo.Show_UsedKey = run.UseTalentPoint;
        // Keys that are on their way to the bar are shown when they arrive.
        if (Money[Currency.TalentKeys] != CurrencyData[Currency.TalentKeys])
            Purse.LandTalentKeys(value: 0, add: false);
    }
}
