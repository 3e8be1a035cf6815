using Engine.Ui;
using Game.Battle;
using Game.Services;

namespace Game.Save;

/// <summary>What the hero wears by the names that scripts know.</summary>
public sealed partial class LocalSave
{
    public EquipOne Get_WearEquipByPos(int position) => Wearing().At(position);

    public List<int> GetWearEquipIDList() => Wearing().Ids;

    public int GetWearEquipType(int position) => Row(Worn.GetItem(position))?.Type ?? -1;

    public int GetWearEquipFight(int position) => Wearing().PowerAt(position);

    public int GetWeaponType() => Wearing().WeaponKind;

    public int Equip_GetWeapon() => Wearing().Weapon;

    public bool Equip_GetIsEmpty(int WearPos) => Wearing().IsFree(WearPos);

    public int GetEquipTotalSlotLevel() => Wearing().Levels;

    public List<int> Equip_GetSkills(out Dictionary<int, int> colorGemSkills) => Wearing().Skills(out colorGemSkills);

    public Dictionary<int, int> EquipSuitList(SelfAttributeData sheet, bool IsOther) => Wearing(IsOther).Suits;

    public int GetEquipSultNeedNum(int tier, int room) => Wearing().PiecesFor(tier, room);

    public bool IsWearHuaJieSkill(int room) => Wearing().HasEasierSuits(room);

    public bool IsEquipHaveAdditionSkill(int EquipID, int AdditionSkillID) => WornEquipment.HasSkill(EquipID, AdditionSkillID);

    public List<short> GetSultWearEquipIDList(IEnumerable<int>? equip_id_list) => WornEquipment.SuitPlaces(equip_id_list);

    public List<EquipOne> Equip_get_equip_babies() => PetCare.Tokens;

    public void SetEquipElderSprite(Image? ElderImg, int EquipID) => SpriteManager.GetAncientMark(EquipID, ElderImg);

    public string Equip_GetCloth(bool IsOther) => Wardrobe.ModelOf(IsOther);

    public int GetFashionModelWing(string? NowModelID) => Wardrobe.WingsOf(NowModelID);
}
