/*
 * Answers scripts' questions about worn items, mostly through the object that Equipment() gives.
 * Questions about given item ids go to static methods of WornEquipment, clothes and wings to
 * Wardrobe, and pets' items to PetCare.
 */
using Engine.Ui;
using Game.Battle;
using Game.Services;

namespace Game.Save;

/// <summary>What the hero wears by the names that scripts know.</summary>
public sealed partial class LocalSave
{
    public EquipOne Get_WearEquipByPos(int position) => Equipment().ItemAt(position);

    public List<int> GetWearEquipIDList() => Equipment().ItemIds;

    /// <summary>
    /// Looks up the table row of the item at this place; without a row the answer is -1, so that it
    /// cannot be taken for type 0.
    /// </summary>
    public int GetWearEquipType(int position) => Row(WornItems.GetItem(position))?.Type ?? -1;

    public int GetWearEquipFight(int position) => Equipment().ItemAt(position).ItemFight;

    public int GetWeaponType() => Equipment().WeaponKind;

    public int Equip_GetWeapon() => Equipment().WeaponModel;

    public bool Equip_GetIsEmpty(int WearPos) => Equipment().IsFree(WearPos);

    public int GetEquipTotalSlotLevel() => Equipment().TotalLevel;

    /// <summary>
    /// Gives two results from one call: the list of skills, and through the out parameter those of
    /// the coloured gems.
    /// </summary>
    public List<int> Equip_GetSkills(out Dictionary<int, int> colorGemSkills) => Equipment().Skills(out colorGemSkills);

    /// <summary>
    /// IsOther decides whose equipment is counted.
    /// </summary>
    public Dictionary<int, int> EquipSuitList(SelfAttributeData sheet, bool IsOther) => Equipment(IsOther).PiecesBySuit;

    public int GetEquipSultNeedNum(int tier, int room) => Equipment().PiecesNeeded(tier, room);

    public bool IsWearHuaJieSkill(int room) => Equipment().HasEasierSuits(room);

    /// <summary>
    /// Asks about the item with this id, whether or not the hero wears it.
    /// </summary>
    public bool IsEquipHaveAdditionSkill(int EquipID, int AdditionSkillID) => WornEquipment.HasSkill(EquipID, AdditionSkillID);

    public List<short> GetSultWearEquipIDList(IEnumerable<int>? equip_id_list) => WornEquipment.SuitPlaces(equip_id_list);

    public List<EquipOne> Equip_get_equip_babies() => PetCare.FightingPetItems;

    public void SetEquipElderSprite(Image? ElderImg, int EquipID) => SpriteManager.GetAncientMark(EquipID, ElderImg);

    public string Equip_GetCloth(bool IsOther) => Wardrobe.ModelOf(IsOther);

    public int GetFashionModelWing(string? NowModelID) => Wardrobe.WingsOf(NowModelID);
}
