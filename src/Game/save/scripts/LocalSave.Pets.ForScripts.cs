using ClientLogic.Data;
using Game.Core;
using System.Numerics;

namespace Game.Save;

/// <summary>Pets by the names that scripts know.</summary>
public sealed partial class LocalSave
{
    /// <summary>Where each pet stands beside the hero.</summary>
    private static readonly (int Pet, Vector3 Position)[] petPositions =
    [
        (1040201, new(-6, 0, 6)), (1040105, new(-6, 1, 2)), (1040103, new(-6, 1, -2)), (1040101, new(-6, 0, -7)),
        (1040202, new(6, 0, 6)), (1040106, new(6, 0, 2)), (1040104, new(6, -1, -2)), (1040102, new(6, 0, -7)),
    ];

    /// <summary>What a pet fetched at a level: what it cost to win, and more with each level.</summary>
    public double GetBabyGold(int level, Character_Baby row, Equip_equip? footprint) => level switch
    {
        < 0 => 0,
        0 => row.UnlockCostMoney,
        1 => row.AttackBaseValue * 10,
        _ => Math.Round(Math.Pow(1.04, level) * level, MidpointRounding.AwayFromZero) * row.AttackBaseValue * 10,
    };

    /// <summary>The records come from the server by themselves.</summary>
    public void InitBabyList(IReadOnlyList<DPlayerBabyInfo> list)
    {
    }

    public void InitCombatBabyList(IReadOnlyList<int> list)
    {
    }

    /// <summary>Marks of single skills that the player has seen unlocked, on this device and on the server.</summary>
    public bool GetBabySkillUnlock(int index, int skill) =>
        Player.GetSetting().CustomData[index + skill + 11] != 0 || PlayerPrefsEncrypt.HasKey(MarkOf(index, skill));

    public void SetBabySkillUnlock(int index, int skill)
    {
        PlayerPrefsEncrypt.SetInt(MarkOf(index, skill), skill);
        base_lg.UpdateCustomData(index + skill + 11, skill + 1, resetsDaily: false);
    }

    public int GetBabyCurrentLevel(int index) => 0;

    public void SetBabyCurrentLevel(int index, int level)
    {
        PlayerPrefsEncrypt.SetInt($"{CharGUID}_{index}_levelup", level);
        base_lg.UpdateCustomData(index + 10, level, resetsDaily: false);
    }

    public int GetPetSoulTypeLevel(int SoulType) => Souls.TotalLevelOf(SoulType);

    public List<int> GetLockPetAchieveTypeList() => Souls.LockedChains();

    public int GetBabySoul_ShowAttributesValue(int SoulID) => Souls.HomeBonusOf(SoulID);

    public int GetBabySoul_RaidMaxCount() => Souls.HomeBonusOf(PetSouls.MoreRaids);

    public static IReadOnlyDictionary<int, Vector3> BabyPositions => petPositions.ToDictionary(pet => pet.Pet, pet => pet.Position);

    /// <summary>Pets look towards the hero.</summary>
    public static IReadOnlyDictionary<int, Vector3> BabyRotation =>
        petPositions.ToDictionary(pet => pet.Pet, pet => new Vector3(0, pet.Position.X < 0 ? 90 : -90, 0));

    private string MarkOf(int index, int skill) => $"{CharGUID}_{index}_unlock_{skill + 1}";
}
