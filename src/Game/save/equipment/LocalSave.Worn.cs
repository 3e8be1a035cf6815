using ClientLogic.Data;
using Engine.Ui;
using Game.Services;

namespace Game.Save;

/// <summary>What the hero wears, place by place.</summary>
public sealed partial class LocalSave
{
    private static readonly string[] elderSprites = ["DaGongJiang41", "DaGongJiang47", "DaGongJiang48", "DaGongJiang50", "DaGongJiang49"];

    private bool IsFirstLogin = true, IsGameReturn;

    public void SetIsFirstLogin(bool isFirst) => IsFirstLogin = isFirst;

    public bool GetIsGameReturn() => IsGameReturn;

    public void SetIsGameReturn(bool is_return) => IsGameReturn = is_return;

    /// <summary>An empty item for an empty place.</summary>
    public EquipOne Get_WearEquipByPos(int position) => GetEquipOneByDitem(Worn.GetItem(position), true);

    public List<int> GetWearEquipIDList() => [.. mEquip.GetWearEquips().Select(item => (int)item.ItemID)];

    public int GetWearEquipType(int position) => Row(Worn.GetItem(position))?.Type ?? -1;

    public int GetWearEquipFight(int position) => Worn.GetItem(position) is { } item && item.IsValid() ? item.GetEquipFight() : 0;

    /// <summary>The kind of the hero's weapon; 0 without one.</summary>
    public int GetWeaponType() => Row(Worn.GetItem(0))?.Type ?? 0;

    /// <summary>The model of the hero's weapon; 0 without one.</summary>
    public int Equip_GetWeapon() => Row(Worn.GetItem(0))?.EquiModelID ?? 0;

    public bool Equip_GetIsEmpty(int WearPos) => WearPos >= 0 && Worn.GetItem(WearPos)?.IsValid() != true;

    public int GetEquipTotalSlotLevel() => Worn.GetItemList().Index().Where(slot => slot.Item.IsValid()).Sum(slot => GetEquipSlotLevel(slot.Index) + 1);

    /// <summary>The suits and places of some items, each once: the place in the high byte.</summary>
    public List<short> GetSultWearEquipIDList(IEnumerable<int>? equip_id_list) =>
    [
        .. (from id in equip_id_list ?? []
            let row = LocalModelManager.Instance.Equip_equip.GetBeanById(id)
            where row is { SuitID: not -1 }
            select (short)((byte)row.Position << 8 | (byte)row.SuitID)).Distinct(),
    ];

    /// <summary>What the pets in battle are unlocked with stands for them.</summary>
    public List<EquipOne> Equip_get_equip_babies() =>
    [
        .. from place in Enumerable.Range(0, FightingPets)
           let pet = LocalModelManager.Instance.Character_Baby.GetBeanById(GetCombatBabyID(place, false))
           where pet is not null
           select new EquipOne { EquipID = pet.UnlockCostItemID },
    ];

    /// <summary>The mark of an ancient piece.</summary>
    public void SetEquipElderSprite(Image? ElderImg, int EquipID)
    {
        if (LocalModelManager.Instance.Equip_equip.GetBeanById(EquipID) is { } row && (uint)row.SubQuality < (uint)elderSprites.Length)
            SpriteManager.GetCharUI(elderSprites[row.SubQuality], ElderImg);
    }

    public int GetBabyTotalLevel() => 0;

    internal static Equip_equip? Row(DItem? item) => item?.IsValid() == true ? LocalModelManager.Instance.Equip_equip.GetBeanById((int)item.ItemID) : null;
}
