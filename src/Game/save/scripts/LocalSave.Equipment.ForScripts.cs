using ClientLogic.Data;
using Game.Battle;
using Game.Core;
using GameProtocol;

namespace Game.Save;

/// <summary>Equipment by the names that scripts know.</summary>
public sealed partial class LocalSave
{
    public EquipData GetEquips() => mEquip;

    public void Init_equiplist() => mEquip.Init_equiplist();

    public void Init_equip(int BoxIndex, int BoxType, bool isupdate) => mEquip.Init_equip(BoxIndex, BoxType, isupdate);

    /// <summary>An item in the bag; one that the player does not have is shown as none of it.</summary>
    public EquipOne GetPropShowByID(int equipid) => GetPropByID(equipid) ?? new() { EquipID = equipid };

    public EquipOne? GetEquipByUniqueID(string? uniqueid) => mEquip.GetEquipByUniqueID(uniqueid);

    public void UpdateEquip(int position, string uniqueid, EquipOne equip) => mEquip.UpdateEquip(equip);

    public void UpdateEquipGem(DItem item) => mEquip.UpdateEquipGem(item);

    public void ChangeSuitExp(int index, int ExpNum) => mEquip.ChangeSuitExp(index, ExpNum);

    public void Update_equipbox(EquipOne value, int index) => mEquip.Update_equipbox(value, index);

    public void Update_equipboxInfo(DItem iteminfo, ulong ItemGUID) => mEquip.Update_equipboxInfo(iteminfo, ItemGUID);

    public bool Equip_GetRefresh() => mEquip.bRefresh;

    public int GetEquipFight(string? uniqueid) => mEquip.GetFight(uniqueid);

    /// <summary>Items of the server come with its boxes: there is nothing to add.</summary>
    public EquipOne? AddProp(CEquipmentItem item) => null;

    /// <inheritdoc cref="AddProp(CEquipmentItem)"/>
    public void Equip_GetUniqueidByEquipID(int equipid)
    {
    }

    public void AddProps(List<DropData> drops)
    {
        foreach (var drop in drops)
            if (drop is { type: PropType.eCurrency, id: not (int)CurrencyType.Exp })
                TryGain(drop);
            else if (drop.type == PropType.eEquip && MakeItem(drop) is { Overlying: true } stack)
                mEquip.AddEquipInternal(stack, isUpdate: false);
    }

    /// <summary>Gives what cards and offers add to a run.</summary>
    public void Modify_drop(IEnumerable<string> texts)
    {
        foreach (var text in texts)
            Modify_drop(text);
    }

    public bool GetIsFirstLogin() => isFirstLogin;

    public int Equip_GetPositionCount(int position) => EquipPositions.Count(worn => worn == position);

    public int GetIndexByPosition(int position) => position is >= 0 and <= 8 ? position : -1;

    public RowData? GetEquipEquipTable_RowData(int GroupID) =>
        GroupID == -1
            ? null
            : LogicClientConfig.Instance.GetTable("Equip_equip")?.AllData.Find(row => row.GetInt("GroupID", -1) == GroupID);

    public string EquipAchieve_GetNewEquipString(int pos, int quality) => $"EquipAcheveCount_{pos}_{quality}";

    public int EquipAchieve_GetNewEquipLocal(int pos, int quality) =>
        PlayerPrefsEncrypt.GetInt(EquipAchieve_GetNewEquipString(pos, quality));

    /// <summary>Counts one more piece of a place and a quality.</summary>
    public void EquipAchieve_GetNewEquip(int pos, int quality) =>
        PlayerPrefsEncrypt.SetInt(EquipAchieve_GetNewEquipString(pos, quality), EquipAchieve_GetNewEquipLocal(pos, quality) + 1);

    public bool Equip_is_same_wear(EquipOne one) => false;

    public int Equip_can_combine_count() => 0;

    public void Equip_Attribute2(SelfAttributeData sheet, bool IsOther) => Equipment(IsOther).AddItemAttributes(sheet);

    public void EquipLevelWear(SelfAttributeData sheet, bool IsOther) => Equipment(IsOther).AddPlaceAttributes(sheet);

    public void EquipSuitWear(SelfAttributeData sheet, bool IsOther) => Equipment(IsOther).AddGemAttributes(sheet);

    public void EquipSuit_Attribute(SelfAttributeData sheet, bool IsOther) => Equipment(IsOther).AddSuitAttributes(sheet);

    /// <summary>Pets give nothing by their places.</summary>
    public void BabySoltWear(SelfAttributeData sheet, bool IsOther)
    {
    }

    /// <summary>What kind of place each slot of the worn items is: 0 to 7 on the hero, 8 on a pet.</summary>
    public static IReadOnlyList<int> EquipPositions { get; } = Array.AsReadOnly([0, 1, 2, 3, 4, 5, 6, 7, 8, 8, 8, 8, 8, 8, 8, 8]);
}
