using ClientLogic.Data;
using Game.App;
using Game.Battle;
using Screens.Equipment;
using Screens.Shared;
using static Game.App.NotifyConst;

namespace Screens.Pets;

/// <summary>Shows one pet. The player can unlock, feed and teach his own pets here; the pet of another player is only shown.</summary>
[Window(WindowID.WindowID_BabyInfo, "BabyInfoUIPanel")]
[Listens(Baby_UnLock_OnCall, Baby_Level_OnCall, Get_Item_OnCall, Money_Add_OnCall, CurrencyNum_Change_OnCall)]
public sealed partial class BabyInfoUICtrl : MediatorCtrlBase
{
    private const int NewEffect = 10008048, LevelEffect = 10008049, OtherEffect = 10008046;
    private const float Width = 698.3f, Height = 876.1f, HeightWithoutButtons = 705;

    [View] private Label Text_Title = null!, Info_Name = null!, Info_Level = null!, Info_Info = null!, Info_Des = null!,
        unlockprice = null!, unlocktext = null!, uplevelcost = null!, upleveltext = null!, upleveltip = null!;
    [View] private Image Info_Bg = null!, Info_Icon = null!;
    [View] private ButtonCtrl Button_Close = null!, unlockBtn = null!, uplevelBtn = null!, upstarBtn = null!, CostBtn = null!;
    [View] private RedNodeCtrl unlockRed = null!, unlevelRed = null!, upstarRed = null!;
    [View] private SceneObject Content = null!, mBtnTran = null!, unlockcost = null!;
    [View] private RectTransform BgImage = null!;

    private readonly EffectLoader effect = new();
    private readonly Dictionary<int, BabySkillItemCtrl> skillItems = [];
    private CopiedCells<BabyCostOne>? costs;

    private static BabyInfoModuleProxy.Transfer? Arguments => BabyInfoModuleProxy.Arguments;

    private static Character_Baby? Row => Arguments?.character_Baby;

    private static DPlayerBabyInfo Pet =>
        Arguments is { IsOtherPlayer: true } other ? other.OtherPlayBabyInfo : Save.GetBabyInfo(Row?.BabyID ?? -1);

    private static bool HasPet => Pet.BabyID > 0;

    private static int CurrentLevel => HasPet ? Pet.Level : 0;

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text("宠物详情");
        Info_Name.Text = Text(Row?.Name ?? "");
        InitUI();
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (Row is not { } row)
            return;
        switch (notification.Name, notification.Body)
        {
            case (Money_Add_OnCall or CurrencyNum_Change_OnCall, _):
                UpdateItemInfo(row);
                break;
            case (Get_Item_OnCall, int item) when item == row.UnlockCostItemID || item == row.UnStarCostItemID:
                UpdateItemInfo(row);
                break;
            case (Baby_UnLock_OnCall, int id) when id == row.BabyID:
                PlayAndUpdate(OtherEffect);
                break;
            case (Baby_Level_OnCall, DPlayerBabyInfo pet) when pet.BabyID == row.BabyID:
                PlayAndUpdate(notification.SkillLevel switch
                {
                    PetNews.Arrived => NewEffect,
                    PetNews.Level => LevelEffect,
                    _ => OtherEffect,
                });
                break;
        }
    }

    public void CloseSkillItem()
    {
        foreach (var cell in skillItems.Values)
            cell.Close();
    }

    /// <summary>Lists a skill of the pet.</summary>
    [ForScripts]
    public void AddSkillItem(int index, bool isUnlocked, Skill_skill skill)
    {
        if (skillItems.ContainsKey(index))
            return;
        Singletons.Get<Templates>().Load("UIPanel/MainUI/Baby/BabySkillItemPanel", cellObject =>
        {
            GameTools.SetParentNormal(cellObject, Content);
            var cell = cellObject.GetComponent<BabySkillItemCtrl>()!;
            skillItems[index] = cell;
            cell.SetArgs(index, isUnlocked, skill);
            cell.Open();
        });
    }

    protected override void OnInit()
    {
        ClosePanelAction = Button_Close.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_BabyInfo);
        unlockBtn.onClick = static () =>
        {
            if (Row is { } row && Save.PetCare.CanUnlock(row))
                Save.base_lg.Pet_BabyUnLock(row.BabyID);
        };
        uplevelBtn.onClick = static () =>
        {
            if (Row is { } row && Save.PetCare.CanFeed(row))
                Save.base_lg.Pet_BabyLevelUp(row.BabyID);
        };
        CostBtn.onClick = static () => WindowUI.ShowWindow(WindowID.WindowID_XiaoHaoDaoJuUI,
            new XiaoHaoDaoJuProxy(new() { PetID = Row?.BabyID ?? -1, GemID = -1, PetLevelUp = Save.base_lg.Pet_BabyLevelUp }));
        upstarBtn.onClick = static () =>
        {
            if (Row is { } row && Save.PetCare.CanTeach(row))
                Save.base_lg.Pet_BabyUpStar(row.BabyID);
        };
    }

    protected override void OnOpen()
    {
        SoundManager.Instance?.PlayUI(Sounds.Open);
        Save.BabyInfoIsShow = true;
    }

    protected override void OnClose()
    {
        effect.StopLoad();
        Save.BabyInfoIsShow = false;
    }

    private void PlayAndUpdate([IdOf("Fx_fx")] int id)
    {
        effect.TryPlay(SceneObject, id, Info_Icon.Transform);
        InitUI();
    }

    private void InitUI()
    {
        if (Row is not { } row)
            return;
        LocalSave.RewardData.OfItem(row.UnlockCostItemID, count: 1).TryShowIcon(Info_Bg, Info_Icon);
        var stars = AttributeTexts.Join(AttributeTexts.Join(Text("星级："), $"{Pet.Star}"), "   ");
        Info_Level.Text = AttributeTexts.Join(stars, AttributeTexts.Join(Text("等级："), $"{CurrentLevel}"));
        var attack = Save.PetCare.AttackOf(CurrentLevel, Pet.Star, row, Arguments!.IsOtherPlayer);
        Info_Info.Text = AttributeTexts.Join(Text("攻击力："), $"{attack}");
        Info_Des.Text = LanguageManager.Instance.GetSkillContent(row.UnlockCostItemID);
        BgImage.SizeDelta = new(Width, Arguments!.IsOtherPlayer ? HeightWithoutButtons : Height);
        CloseSkillItem();
        UpdateItemInfo(row);
    }

    /// <summary>Shows what can be done for the pet, and what it costs.</summary>
    private void UpdateItemInfo(Character_Baby row)
    {
        mBtnTran.SetActive(!Arguments!.IsOtherPlayer);
        if (Arguments.IsOtherPlayer)
            return;
        unlockBtn.SceneObject.SetActive(!HasPet);
        uplevelBtn.SceneObject.SetActive(HasPet);
        upstarBtn.SceneObject.SetActive(HasPet);
        CostBtn.SceneObject.SetActive(HasPet);
        upleveltip.SceneObject.SetActive(HasPet);
        if (HasPet)
            ShowLevel(row);
        else
            ShowPrice(row);
    }

    private void ShowLevel(Character_Baby row)
    {
        var next = Tables.Equip_Upgrade.GetBeanById(CurrentLevel);
        var price = PetQuestions.FeedCosts(row, Pet);
        var needsStars = next is not null && price is not null && Pet.Star < next.BabyStarCondNum;
        upleveltext.Text = Text(next is null || price is null ? "已满级" : "升级");
        upleveltip.Text = needsStars ? Text("需求星数", next!.BabyStarCondNum) : "";
        uplevelcost.Text = Prices.Write(price ?? []);
        CostBtn.SceneObject.SetActive(price is not null && !needsStars);
        EnableButton(uplevelBtn, unlevelRed, Save.PetCare.CanFeed(row));
        EnableButton(upstarBtn, upstarRed, Save.PetCare.CanTeach(row));
    }

    private void ShowPrice(Character_Baby row)
    {
        unlocktext.Text = PetTexts.UnlockCaption(row);
        costs ??= BabyCostOne.MakeCells(unlockcost);
        costs.Show([LocalSave.RewardData.OfItem(row.UnlockCostItemID, row.UnlockCostItemNum)], static (cell, cost) => cell.Show(cost));
        unlockprice.Text = $"{row.UnlockCostMoney}";
        unlockprice.Color = Save.Purse.Gold() >= row.UnlockCostMoney ? Color.White : new(1, 0, 0, 1);
        EnableButton(unlockBtn, unlockRed, Save.PetCare.CanUnlock(row));
    }

    private static void EnableButton(ButtonCtrl button, RedNodeCtrl badge, bool isOn)
    {
        button.SetEnable(isOn);
        UpdateRedNode(badge, isOn, RedNodeType.eWarning);
    }
}
