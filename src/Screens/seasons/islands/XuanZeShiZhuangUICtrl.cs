using ClientLogic.Data;
using Game.Battle;
using Screens.Account;
using Screens.Battle;
using Screens.Shared;

namespace Screens.Seasons;

/// <summary>
/// The player picks an outfit for a battle of a season, either to begin the battle or to revive in it. Each outfit can be worn only once in
/// a battle.
/// </summary>
[Window(WindowID.WindowID_XuanZeShiZhuangUI, "battleui/XuanZeShiZhuangPanel", IsPop = false, State = WindowState.Anywhere)]
public sealed partial class XuanZeShiZhuangUICtrl() : RevivalPanel(WindowID.WindowID_XuanZeShiZhuangUI)
{
    [View] private Label TitleText = null!, DescText = null!, AdvText = null!, AdvLeftCount = null!, LeftCountText = null!;
    [View] private ButtonCtrl CloseBtn = null!, AdvBtn = null!;
    [View] private SelectFashionOne mCopyItem = null!;
    [View] private ScrollView mScroll = null!;

    private CopiedCells<SelectFashionOne> cells = null!;
    private DGameKeyValue? outfit;
    private byte body;
    private bool isRevival;

    protected override ButtonCtrl VideoButton => AdvBtn;

    protected override (Label Videos, Label Revivals) CountLabels => (AdvLeftCount, LeftCountText);

    protected override int RevivalsLeft => Math.Min(base.RevivalsLeft, Save.GetUnwornFashions().Count);

    /// <summary>A potion takes an outfit as well, and the last outfit is the last revival.</summary>
    protected override bool IsPotionExtra => base.RevivalsLeft < Save.GetUnwornFashions().Count;

    public override void OnLanguageChange() => AdvText.Text = Text("免费");

    protected override void OnInit()
    {
        base.OnInit();
        cells = new(mCopyItem, mScroll.Content!.SceneObject);
        ClosePanelAction = CloseBtn.onClick = () =>
        {
            if (isRevival)
                AskToGiveUp();
            else
                WindowUI.CloseWindow(WindowID.WindowID_XuanZeShiZhuangUI);
        };
    }

    protected override void OnOpen()
    {
        isRevival = LocalSave.IsInBattle;
        TitleText.Text = Text(isRevival ? "选择角色复活" : "选择角色开始");
        DescText.Text = Text(isRevival ? "请选择一个角色继续赛季挑战" : "请选择一个角色开始赛季挑战");
        if (isRevival && BossText() is { Length: > 0 } bossText)
            DescText.Text = bossText;
        if (isRevival)
            ShowOffer();
        else
            ShowReviveChoice();
        mScroll.StopMovement();
        mScroll.Content!.AnchoredPosition = default;
        var outfits = Save.GetUnwornFashions().OrderByDescending(static fashion => fashion.Value).ToList();
        cells.Show(outfits, (cell, fashion) =>
        {
            cell.InitData(fashion.Key, fashion.Value);
            cell.mClickCall = (_, chosenBody) => Choose(fashion, chosenBody);
        });
        Choose(outfits.FirstOrDefault(), cells.Shown.FirstOrDefault()?.GetUseFasionParam() ?? 0);
    }

    protected override void OnClose()
    {
        if (isRevival)
            GameLogic.SetPause(false);
    }

    protected override void ShowPrice()
    {
        if (isRevival)
            base.ShowPrice();
        else
            GoldReBornNum.Text = Text("选择");
    }

    protected override void Pay()
    {
        if (isRevival)
        {
            base.Pay();
            return;
        }

        if (!TryPrepare())
            return;
        var season = Array.Find(SeasonEdition.All, static season => season.Phase == SeasonPhase.Played);
        if (season is not null && SeasonStart.Begin(season, outfit, body))
            WindowUI.CloseWindow(WindowID.WindowID_XuanZeShiZhuangUI);
    }

    /// <summary>Notes the chosen outfit, which the hero puts on. Returns false if none is chosen.</summary>
    protected override bool TryPrepare()
    {
        if (outfit is null)
        {
            TipsUIManager.Instance.Show(Text("请先选择时装"));
            return false;
        }

        SoundManager.Instance?.PlayUI(Sounds.Stamp);
        Save.SetSaiJiFashionInfo(outfit.Key, outfit.Value, body);
        return true;
    }

    private void ShowReviveChoice()
    {
        ShowPotion(false);
        GoldReBornBtn.SceneObject.SetActive(true);
        ShowPrice();
        ShowCounts(revivals: 0, videos: 0);
        LeftCountText.Text = Text("每次复活换装");
    }

    private void Choose(DGameKeyValue? fashion, byte chosenBody)
    {
        outfit = fashion;
        body = chosenBody;
        foreach (var cell in cells.Shown)
            cell.SetCheckShow(fashion?.Key ?? -1);
    }
}
