using Game.Save;

namespace Game.Battle;

public sealed partial class BattleModuleData
{
    public bool isEnterSourceChallenge() => mEnterSource == BattleSource.eChallenge;

    public void AddDiamond(long value) => diamond += value;

    public long GetDiamond() => diamond;

    /// <summary>Whether an offer of the first shop was bought; what is not offered counts as bought.</summary>
    public bool GetFirstShopBuy(int index) => !HasOffer(index, nameof(GetFirstShopBuy)) || firstShopBuy[index];

    /// <summary>Equipment of a run comes from the server, with its end.</summary>
    public void AddEquip(LocalSave.EquipOne equip)
    {
    }

    public void AddEquipInternal(LocalSave.EquipOne equip)
    {
        Debug.Log($"addequip {equip.EquipID}");
        if (!equip.Overlying)
            equips.Add(equip);
        else if (equips.Find(other => other.EquipID == equip.EquipID) is { } stack)
            stack.Count += equip.Count;
        else
            equips.Insert(0, equip);
    }

    public void UpdateGoldUI()
    {
    }

    public void UpdateDestinyKeyUI()
    {
    }

    public void ResetGold()
    {
    }

    public void RemoveStageLocal()
    {
    }

    public void Challenge_UpdateMode(int id) => Challenge_UpdateMode(id, BattleSource.eActivity);

    public void Challenge_MainUpdateMode(int id) => Challenge_UpdateMode(id, BattleSource.eWorld);

    public void ClearLayer() => layer = 0;

    public int GetRewardLayer() => rewardLayer;

    public TurnTableType GetRewardType() => rewardType;

    public void SetMaxEliteSkill(int maxCount) => maxEliteSkill = Math.Min(maxCount, GetAllEliteSkills().Count);

    public int GetMaxEliteSkill() => maxEliteSkill;
}
