using Game.App;
using Screens.Shared;

namespace Screens.Equipment;

/// <summary>
/// The tabs for stars, sockets and recasts, which share the price and the main button. The last two tabs open on later journeys.
/// </summary>
public sealed partial class EquipStarUpNewUICtrl
{
    [View] private Toggle EquipStarUpBtn = null!, GemSoltBtn = null!, EquipForgeBtn = null!;
    [View] private Label EquipStarUpText = null!, GemSoltText = null!, EquipForgeText = null!, OpenTipsText = null!, RulesText = null!;
    [View] private Image GemSoltBtnImg = null!, EquipForgeBtnImg = null!;
    [View]
    private SceneObject StarUpParent = null!, GemSoltParent = null!, ForgeParent = null!,
        OpenTipsObj = null!, ButtomObj = null!, CostParent = null!, CostCopyItem = null!;
    [View] private ButtonCtrl OpenTipsClose = null!, StarUpBtn = null!, PouchBtn = null!;
    [View] private Label ComdText = null!, DescText = null!, StarUpDescText = null!, StarUpText = null!, NoPieceText = null!;

    private readonly List<StarUpCostOne> costCells = [];
    private STATE_TYPE openTab;
    private Sheet lockedSheet = null!;

    public enum STATE_TYPE
    {
        StarUp = 0,
        OpenSolt = 1,
        Forge = 2,
    }

    private void InitTabs()
    {
        InitTab(EquipStarUpBtn, STATE_TYPE.StarUp, journey: 0, tip: "");
        InitTab(GemSoltBtn, STATE_TYPE.OpenSolt, Tuning.SocketJourney, "打孔系统解锁提示");
        InitTab(EquipForgeBtn, STATE_TYPE.Forge, Tuning.RecastJourney, "重铸系统解锁提示");
        lockedSheet = new(OpenTipsObj, OpenTipsClose);
        PouchBtn.onClick = static () =>
        {
            if (Save.Upgrades.StardustPouches is { } pouches)
                Pieces.Open(pouches, pouches.Count);
        };
        StarUpBtn.onClick = () =>
            RunOnListedPiece(openTab switch
            {
                STATE_TYPE.OpenSolt => OpenSocket,
                STATE_TYPE.Forge => Recast,
                _ => Upgrade,
            });
    }

    private void OpenTabs()
    {
        ShowLock(GemSoltBtn, GemSoltBtnImg, Tuning.SocketJourney);
        ShowLock(EquipForgeBtn, EquipForgeBtnImg, Tuning.RecastJourney);
        RulesText.Text = Text(Save.Progress.HasReachedJourney(Tuning.SocketJourney) ? "增强_说明" : "增强_说明_星尘");
        Enter(STATE_TYPE.StarUp);
    }

    private static void ShowLock(Toggle tab, Image icon, [IdOf("Config_config")] int journey)
    {
        var isOpen = Save.Progress.HasReachedJourney(journey);
        tab.ShowLock(!isOpen);
        icon.PaintMode = isOpen ? PaintMode.Normal : PaintMode.Gray;
    }

    private void InitTab(Toggle tab, STATE_TYPE state, [IdOf("Config_config")] int journey, string tip) => ToggleAddOnValueChange(tab, isOn =>
    {
        if (!isOn || !bOpened || openTab == state)
            return;
        if (journey > 0 && !Save.Progress.HasReachedJourney(journey))
        {
            OpenTipsText.Text = Text(tip, GameConfig.GetValue<int>(journey));
            lockedSheet.Open();
            TabOf(openTab).IsOn = true;
        }
        else if (openTab == STATE_TYPE.Forge)
            ConfirmRecastLoss(() => Enter(state), () => TabOf(openTab).IsOn = true);
        else
            Enter(state);
    });

    private Toggle TabOf(STATE_TYPE state) => state switch
    {
        STATE_TYPE.OpenSolt => GemSoltBtn,
        STATE_TYPE.Forge => EquipForgeBtn,
        _ => EquipStarUpBtn,
    };

    private void Enter(STATE_TYPE state)
    {
        EndAttempt();
        openTab = state;
        TabOf(state).IsOn = true;
        CreateAttribute();
    }

    /// <summary>Shows the open tab for the chosen piece, or that the player has to choose one.</summary>
    /// <param name="flash">What flashes: <see cref="StarUpAttributeOne.NewStar"/> or <see cref="StarUpAttributeOne.NewStage"/>.</param>
    private void CreateAttribute(int flash = StarUpAttributeOne.NoFlash)
    {
        StarUpDescText.Text = "";
        DescText.Text = "";
        FreeText.Text = "";
        StarUpPrevBtn.SceneObject.SetActive(false);
        ForgeSaveBtn.SceneObject.SetActive(false);
        var hasPiece = chosenPiece is not null;
        NoPieceText.Text = hasPiece ? "" : Text("请先选择需要重铸的装备");
        StarUpParent.SetActive(hasPiece && openTab == STATE_TYPE.StarUp);
        GemSoltParent.SetActive(hasPiece && openTab == STATE_TYPE.OpenSolt);
        ForgeParent.SetActive(hasPiece && openTab == STATE_TYPE.Forge);
        if (!hasPiece)
        {
            ButtomObj.SetActive(false);
            return;
        }

        switch (openTab)
        {
            case STATE_TYPE.OpenSolt:
                ShowSocketPage();
                break;
            case STATE_TYPE.Forge:
                ShowRecastPage(isKept: false);
                break;
            default:
                ShowStars(flash);
                break;
        }
    }

    /// <summary>Shows a price and what it is for. If the player cannot pay, a text says so and the main button is disabled.</summary>
    /// <param name="isPossible">Whether the upgrade is possible at all.</param>
    /// <param name="isForSale">Whether the player can buy what is missing on the way.</param>
    private void ShowCosts(
        List<LocalSave.RewardData> costs, string title, string buttonText, bool isPossible = true, bool isForSale = false)
    {
        while (costCells.Count < costs.Count)
            costCells.Add(CostCopyItem.Copy(CostParent).GetComponent<StarUpCostOne>()!);
        foreach (var (index, cell) in costCells.Index())
        {
            cell.SceneObject.SetActive(index < costs.Count);
            if (index < costs.Count)
                cell.InitData(costs[index]);
        }

        var isCovered = isForSale ? Purchase.CanPay(costs) : costs.TrueForAll(Save.IsCovered);
        ComdText.Text = Text(title);
        StarUpText.Text = Text(buttonText);
        var missing = Save.Missing(costs);
        var isStardustShut = Save.Upgrades.StardustPouches is not null && missing.Exists(static cost => cost.id == Currency.Stardust);
        PouchBtn.SceneObject.SetActive(isPossible && isStardustShut);
        PouchBtn.Transform.SetAsLastSibling();
        var advice = isStardustShut
            ? Text("再战_星尘袋")
            : Text("升级材料不足提示", Amounts.List(missing.Select(static cost => cost.NameOf())));
        StarUpDescText.Text = isPossible && !isCovered ? advice : "";
        StarUpBtn.SetEnable(isPossible && isCovered, costs);
    }
}
