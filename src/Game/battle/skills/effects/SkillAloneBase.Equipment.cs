using ClientLogic.Data;
using Game.Save;

namespace Game.Battle;

/// <summary>The kinds of weapons that the hero can hold.</summary>
public enum HeldWeapon
{
    Bow = 101,
    Crossbow = 102,
    Spear = 103,
}

/// <summary>Skills of equipment and artifacts. Their numbers were rolled when the item was made.</summary>
public abstract partial class SkillAloneBase
{
    // Numbers that a subclass may have filled in by GetHiratioAndMaxratioEx.
    protected float output1, output2, output3;

    /// <summary>Whether the hero holds a kind of weapon. Skills for one kind pause while he holds another.</summary>
    protected static bool HoldsWeapon(HeldWeapon kind) => LocalSave.Instance.Equipment().WeaponKind == (int)kind;

    protected bool IsWearEquipSkill(int equipID) => WornEquipment.HasSkill(equipID, m_SkillData.SkillID);

    /// <summary>Reads the three rolled numbers of the item, each divided by a parameter. Without such an item the values stay.</summary>
    protected void GetHiratioAndMaxratioEx(int slotIndex, ref float output1,
        ref float output2, ref float output3, int param1 = 1, int param2 = 1, int param3 = 1)
    {
        if (slotIndex < 0 || FindEquipSkill(slotIndex)?.SkillParam is not { } rolled)
            return;
        output1 = (float)rolled[0] / param1;
        output2 = (float)rolled[1] / param2;
        output3 = (float)rolled[2] / param3;
    }

    /// <summary>The three rolled numbers of the item in the skill's own slot, or the given defaults.</summary>
    protected (float first, float second, float third) RolledNumbers(float first = 0, float second = 0, float third = 0)
    {
        GetHiratioAndMaxratioEx(GetSlotIndex(), ref first, ref second, ref third);
        return (first, second, third);
    }

    private EquipSkill? FindEquipSkill(int slot)
    {
        var save = LocalSave.Instance;
        if (save.mEquip.equipsuit_box.GetItem(slot) is { } item && item.IsValid() && IsWearEquipSkill((int)item.ItemID))
            return item.Skills;
        foreach (var slotData in save.RunData.Artizan.UseArtizan.AsSpan())
        {
            if (!slotData.IsValid() || slotData.SlotUseID == ushort.MaxValue)
                continue;
            var artifact = save.Workshop.Find(slotData.SlotUseID);
            if (artifact.ID == slotData.SlotUseID && IsWearEquipSkill((int)artifact.ItemID))
                return artifact.EquipSkData;
        }

        return null;
    }
}
