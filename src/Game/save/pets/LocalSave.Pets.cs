using ClientLogic.Data;
using Game.Core;

namespace Game.Save;

/// <summary>The player's pets, or those of another player who is looked at.</summary>
public sealed partial class LocalSave
{
    public ReadOnlySpan<DPlayerBabyInfo> GetBabyList(bool is_other) => Pets(is_other).BabyList.AsSpan();

    /// <summary>Set while the window of one pet is open: what happens to the pet shines there.</summary>
    public bool BabyInfoIsShow { get; set; }

    /// <summary>Places in which pets fight; from those behind them they help.</summary>
    public int FightingPets => GameConfigValue(10052);

    /// <summary>The pets of the line-up, by their place.</summary>
    public List<int> GetCombatBabyList(bool is_other) => [.. Pets(is_other).BabyCombatList.AsSpan()];

    /// <summary>-1 for an empty place.</summary>
    public int GetCombatBabyID(int place, bool is_other) =>
        (uint)place < (uint)Pets(is_other).BabyCombatList.GetSize() ? Pets(is_other).BabyCombatList[place] : -1;

    /// <summary>A pet; an empty record when the player does not have it, or when it was to fight and does not.</summary>
    public DPlayerBabyInfo GetBabyInfo(int babyID, bool is_other, bool is_combat)
    {
        if (!is_combat || Pets(is_other).BabyCombatList.AsSpan().Contains(babyID))
            foreach (var pet in GetBabyList(is_other))
                if (pet.BabyID == babyID)
                    return pet;
        return new();
    }

    /// <summary>The records come from the server by themselves.</summary>
    public void InitBabyList(IReadOnlyList<DPlayerBabyInfo> list)
    {
    }

    public void InitCombatBabyList(IReadOnlyList<int> list)
    {
    }

    /// <summary>Marks of single skills that the player has seen unlocked, on this device and on the server.</summary>
    public bool GetBabySkillUnlock(int index, int skill) => CustomData[index + skill + 11] != 0 || PlayerPrefsEncrypt.HasKey(MarkOf(index, skill));

    public void SetBabySkillUnlock(int index, int skill)
    {
        PlayerPrefsEncrypt.SetInt(MarkOf(index, skill), skill);
        base_lg.UpdateCustomData(index + skill + 11, skill + 1, false);
    }

    public int GetBabyCurrentLevel(int index) => 0;

    public void SetBabyCurrentLevel(int index, int level)
    {
        PlayerPrefsEncrypt.SetInt($"{CharGUID}_{index}_levelup", level);
        base_lg.UpdateCustomData(index + 10, level, false);
    }

    private string MarkOf(int index, int skill) => $"{CharGUID}_{index}_unlock_{skill + 1}";

    private DPlayerGameRunData Pets(bool isOther) => isOther ? Other.RunData : RunData;
}
