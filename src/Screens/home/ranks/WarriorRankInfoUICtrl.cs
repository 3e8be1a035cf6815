using ClientLogic.NetPacket;
using Game.Battle;
using Screens.Equipment;
using Screens.Shared;

namespace Screens.Home;

/// <summary>Shows a player of the ranking: what he wears, his pets, and his talents. Nothing can be changed here.</summary>
[Window(WindowID.WindowID_WarriorRankInfo, "WarriorRankInfoPanel", Layer = eFront2)]
public sealed partial class WarriorRankInfoUICtrl : MediatorCtrlBase
{
    private const int NoWeapon = -1;
    private const float PanelZ = -800;

    [View] private Label TitleText = null!, EquipText = null!, PetText = null!, TalentText = null!, mRoleInfoText = null!;
    [View] private ButtonCtrl Button_Close = null!, mRoleInfoBtn = null!;
    [View] private Toggle EquipBtn = null!, PetBtn = null!, TalentBtn = null!;
    [View] private SceneObject EquipPanel = null!, PetPanel = null!, TalentPanel = null!;
    [View] private CharUIHeroCtrl mHeroCtrl = null!;
    [View] private List<EquipBGCtrl> mEquipBGList = null!;

    private TabHub hub = null!;

    private enum CHILD_TYPE
    {
        Role = 0,
        Pet = 1,
        Talent = 2,
    }

    private static PDOtherPlayerInfoResult PlayerInfo => Save.item_lg.OtherPlayer;

    public override void OnLanguageChange()
    {
        EquipText.Text = Text("装备");
        PetText.Text = Text("宠物");
        TalentText.Text = Text("天赋");
        mRoleInfoText.Text = Text("人物属性");
        PetSelectText.Text = Text("请选择宠物");
        OpenChildPanel(hub.Current);
    }

    protected override void OnInit()
    {
        ClosePanelAction = Button_Close.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_WarriorRankInfo);
        hub = new(
            new((int)CHILD_TYPE.Role, EquipBtn, () => new(View: null, EquipPanel)),
            new((int)CHILD_TYPE.Pet, PetBtn,
                () => HasBuilding(Building.PetHouse) && !PlayerInfo.RunData.BabyList.IsEmpty() ? new(View: null, PetPanel) : null),
            new((int)CHILD_TYPE.Talent, TalentBtn, () => HasBuilding(Building.TalentAltar) ? new(View: null, TalentPanel) : null))
        {
            Changed = OpenChildPanel,
        };
        mRoleInfoBtn.onClick = () =>
        {
            mHeroCtrl.Show(false);
            WindowUI.ShowWindow(WindowID.WindowID_RoleInfo,
                new RoleInfoModuleProxy(new() { IsOtherPlayer = true, closecallback = () => mHeroCtrl.Show(true) }));
        };
        InitPets();
        cards = new(CardOneTran, tipsparent, tipsCloseBtn, tipstitle, tipsDesc);
    }

    protected override void OnOpen()
    {
        GameLogic.SetLight(true, isUI: false);
        TitleText.Text = LanguageManager.Instance.GetPersonName(PlayerInfo.CharName.GetString());
        chosenPetID = -1;
        hub.Open((int)CHILD_TYPE.Role);
    }

    protected override void OnClose()
    {
        hub.Leave();
        mHeroCtrl.Show(false);
        ModelStage.Hide();
        buffTipSheet.Close();
        cards.Close();
        GameLogic.SetLight(false, isUI: false);
    }

    private static bool HasBuilding(int type)
    {
        foreach (var building in PlayerInfo.RunData.BuildList.AsSpan())
            if (building.BuildType == type && building.Level > 0)
                return true;
        return false;
    }

    private void OpenChildPanel(int panel)
    {
        if (panel != (int)CHILD_TYPE.Pet)
            ModelStage.Hide();
        switch ((CHILD_TYPE)panel)
        {
            case CHILD_TYPE.Role:
                UpdateHero();
                break;
            case CHILD_TYPE.Pet:
                UpdateBabyList();
                break;
            case CHILD_TYPE.Talent:
                UpdateCardPanel();
                break;
        }
    }

    private void UpdateHero()
    {
        var worn = PlayerInfo.EquipBox.EquipBoxInfo;
        var weapon = Tables.Equip_equip.GetBeanById((int)worn.GetRef(0).ItemID);
        mHeroCtrl.InitWeapon(weapon?.EquiModelID ?? NoWeapon, weapon?.Type ?? NoWeapon);
        mHeroCtrl.InitCloth(Save.Wardrobe.ModelOf(isOther: true), wingID: -1, isOther: true);
        mHeroCtrl.Show(true);
        foreach (var (slot, cell) in mEquipBGList.Index())
        {
            cell.InitOtherPlayerInfo(worn.GetLevel(slot), worn.GetStar(slot));
            cell.Init(WornItemAt(slot));
            cell.SetClick(OpenEquipInfo);
        }
    }

    private static LocalSave.EquipOne? WornItemAt(int slot)
    {
        var item = PlayerInfo.EquipBox.EquipBoxInfo.GetItem(slot);
        if (item is null || !item.IsValid() || Tables.Equip_equip.GetBeanById((int)item.ItemID) is null)
            return null;
        return new()
        {
            EquipID = (int)item.ItemID,
            DItemData = item,
            OpenSoltNum = item.ItemSlots.OpenSlotNum,
            GemList = item.ItemSlots.ItemIDList,
        };
    }

    private static void OpenEquipInfo(int slot)
    {
        if (WornItemAt(slot) is { } item)
            WindowUI.ShowWindow(WindowID.WindowID_EquipInfo, new EquipInfoModuleProxy(new()
            {
                one = item,
                ditem = item.DItemData,
                IsOtherPlayer = true,
                OtherLevelNum = PlayerInfo.EquipBox.EquipBoxInfo.GetLevel(slot),
                PanelPosZ = PanelZ,
            }));
    }
}
