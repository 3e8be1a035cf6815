using System.Globalization;
using Com.Main;
using Screens.Shared;

namespace Screens.Console;

/// <summary>
/// The console for game masters: menus on the left, the commands of the chosen menu on the right, and a field with the input of the
/// commands. It opens from the settings and the pause window, for accounts that the server has marked as game masters. The server
/// checks that again at each command.
/// </summary>
public sealed partial class GMCtrl : Component
{
    private const string Panel = "UIPanel/GMPanel", AboveWindows = "Main/FrontMask";

    [View] private SceneObject gm = null!, InfinityCloneGo = null!;
    [View] private InputField inputText = null!;
    [View] private GMButtonInfinity leftButtonInfinity = null!, rightButtonInfinity = null!;
    [View] private ButtonCtrl SearchBtn = null!, CancleSearchBtn = null!, CloseBtn = null!;

    private readonly List<ButtonInfo> leftButtons = [], rightButtons = [], filteredRightButtons = [];
    private readonly Dictionary<string, int> rightIndexByLabel = [];
    private bool hasMenu, isFiltered, isPaused;
    private Action? closed;

    /// <summary>The console; null before it is first needed.</summary>
    public static GMCtrl? Instance => Singletons.Find<GMCtrl>() is { } console && console.Exists() ? console : null;

    private static ClientLogic.Logic.BaseLogic Server => Save.base_lg;

    private static bool IsMaster => ClientLogic.LogicClient.GetSingleton().GetMainPlayer().GetModelInfo() is { AccountAuth: not 0 };

    /// <summary>Makes a window's button open the console. Only game masters see the button.</summary>
    /// <param name="closed">Shows in the window what the commands have changed.</param>
    public static void OpenFrom(ButtonCtrl button, Action? closed = null)
    {
        button.SceneObject.SetActive(IsMaster);
        if (IsMaster && Instance is null)
            AppFacade.getInstance().PanelMgr?.LoadPanel(Panel, Com.Manager.PanelManager.UI_LAYER.TOP, static panel =>
                Game.Battle.GameTools.SetParentNormal(panel.Transform, UiLayers.Get(AboveWindows)?.Transform));
        button.onClick = () =>
        {
            if (!IsMaster || Instance is not { } console)
                return;
            console.closed = closed;
            console.OpenGM();
        };
    }

    /// <summary>Shows the console or hides it again, with the menu that was open last.</summary>
    public void OpenGM()
    {
        gm.SetActive(!gm.ActiveSelf);
        // Otherwise the back key would close the window below, and a paused battle would go on unseen.
        if (gm.ActiveSelf)
        {
            BackKey.Instance.Add(OpenGM, Canvas.TopOrderOf(SceneObject));
        }
        else
        {
            BackKey.Instance.Remove(OpenGM);
            closed?.Invoke();
        }

        if (hasMenu)
            return;
        hasMenu = true;
        CreateNomalList();
        CreateMenus();
    }

    /// <summary>The number in the field, or the default when there is none.</summary>
    public int GetInputValue(int defaultValue) => Number(inputText.Text) ?? defaultValue;

    public string[] GetInputValueList(char splitSymbol) => inputText.Text.Split(splitSymbol);

    public void ClearLeftList() => leftButtons.Clear();

    public void AddLeftButton(string text, Action<ButtonCtrl> clickCall) =>
        leftButtons.Add(new(text, clickCall, clickCloseGm: false));

    /// <summary>Adds a menu that fills the right list with its commands.</summary>
    public void CreateLeftMenu(string name, Action call) => AddLeftButton(name, _ => call());

    public void UpdateLeft() => Show(leftButtonInfinity, leftButtons, command => button =>
    {
        if (Run(command, button))
            CancleRightFilter();
    });

    public void ClearRightList()
    {
        rightButtons.Clear();
        rightIndexByLabel.Clear();
    }

    /// <param name="clickCall">The command. It gets its button, and may write a new label on it.</param>
    /// <param name="closesConsole">Whether the command also hides the console.</param>
    public void AddRightButton(string text, Action<ButtonCtrl> clickCall, bool closesConsole = false)
    {
        rightButtons.Add(new(text, clickCall, closesConsole));
        var index = rightButtons.Count - 1;
        // Labels can occur twice. Then the time makes the key of the second one unique.
        if (!rightIndexByLabel.TryAdd(text, index))
            rightIndexByLabel.TryAdd($"{text}@{GameTime.RealNow}", index);
    }

    public void UpdateRight()
    {
        var buttons = isFiltered ? filteredRightButtons : rightButtons;
        Show(rightButtonInfinity, buttons, command => button =>
        {
            if (!Run(command, button) || !command.clickCloseGm)
                return;
            OpenGM();
            // In a battle, the result is seen only when time goes on.
            WindowUI.CloseWindow(WindowID.WindowID_Pause);
        });
    }

    public static void SetButtonValue(ButtonCtrl btn, string value) =>
        btn.SceneObject.FindDeep("Text")?.GetComponent<Label>()?.Text = value;

    /// <summary>
    /// Shows only the commands whose label contains the text of the field, or all commands if there are none. The search leaves out the
    /// first command.
    /// </summary>
    public void FilterRightOnce()
    {
        filteredRightButtons.Clear();
        if (inputText.Text is { Length: > 0 } filter)
            filteredRightButtons.AddRange(rightIndexByLabel
                .Where(entry => entry.Value > 0 && entry.Key.Split('@')[0].Contains(filter, StringComparison.Ordinal))
                .Select(entry => rightButtons[entry.Value]));
        isFiltered = filteredRightButtons.Count > 0;
        UpdateRight();
    }

    public void CancleRightFilter()
    {
        filteredRightButtons.Clear();
        isFiltered = false;
        UpdateRight();
    }

    protected override void Awake()
    {
        Singletons.Set(this);
        SearchBtn.onClick = FilterRightOnce;
        CancleSearchBtn.onClick = CancleRightFilter;
        CloseBtn.onClick = OpenGM;
        gm.SetActive(false);
    }

    protected override void OnDestroy() => BackKey.Instance.Remove(OpenGM);

    private static int? Number(string text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : null;

    /// <summary>Runs a command. Most need a running battle, and fail without one.</summary>
    /// <returns>False when the command failed.</returns>
    private static bool Run(ButtonInfo command, ButtonCtrl button)
    {
        try
        {
            command.ClickFunc(button);
            return true;
        }
        catch (Exception e)
        {
            Debug.LogWarning($"GM Tools Waring  :\n{e}");
            return false;
        }
    }

    private void Show(GMButtonInfinity list, List<ButtonInfo> buttons, Func<ButtonInfo, Action<ButtonCtrl>> click) =>
        list.Show(InfinityCloneGo, [.. buttons], (button, command) =>
        {
            SetButtonValue(button, command.ButtonText);
            var onClick = click(command);
            button.onClick = () => onClick(button);
        }, scrollsToTop: true);

    private void CreateMenus()
    {
        ClearLeftList();
        CreateLeftMenu("常用工具", CreateNomalList);
        CreateLeftMenu("货币工具", CreateCurrencyList);
        CreateLeftMenu("UI工具", CreateUIList);
        CreateLeftMenu("怪物工具", CreateMonsterMenue);
        CreateLeftMenu("材料工具", CreateItemMenue);
        CreateLeftMenu("宠物工具", CreateBabyMenue);
        CreateLeftMenu("广告工具", CreateViewVideo);
        CreateLeftMenu("装备工具", CreateEquipsMenu);
        CreateLeftMenu("所有技能", () => CreateSkillList(-1));
        CreateLeftMenu("英雄技能", CreateSkillMenu);
        CreateLeftMenu("其他技能", CreateOtherSkillMenu);
        CreateLeftMenu("属性工具", CreateAttList);
        CreateLeftMenu("部落工具", CreateBuildList);
        CreateLeftMenu("创建物件", CreateGoodsgoods);
        CreateLeftMenu("保存数据", CreateCustomData);
        UpdateLeft();
    }

    /// <summary>Adds a command whose button shows a value, and keeps the new one when the list scrolls.</summary>
    /// <param name="change">The command. It returns the label with the new value.</param>
    private void AddValue(string label, Func<string> change)
    {
        ButtonInfo command = null!;
        AddRightButton(label, button =>
        {
            command.ButtonText = change();
            SetButtonValue(button, command.ButtonText);
        });
        command = rightButtons[^1];
    }

    /// <summary>Shows these commands in the right list.</summary>
    private void FillRightList(params ReadOnlySpan<(string Label, Action Command)> commands)
    {
        ClearRightList();
        foreach (var (label, command) in commands)
            AddRightButton(label, _ => command());
        UpdateRight();
    }

    /// <summary>Fills the right list with a command for each item, after the commands of <paramref name="firstCommands"/>.</summary>
    private void FillRightList<T>(IEnumerable<T> items, Func<T, string> label, Action<T> command,
        bool closes = false, params ReadOnlySpan<(string Label, Action Command)> firstCommands)
    {
        ClearRightList();
        foreach (var (text, call) in firstCommands)
            AddRightButton(text, _ => call());
        foreach (var item in items)
            AddRightButton(label(item), _ => command(item), closes);
        UpdateRight();
    }

    /// <summary>A button of either list.</summary>
    public sealed record ButtonInfo(string ButtonText, Action<ButtonCtrl> ClickFunc, bool clickCloseGm)
    {
        public string ButtonText { get; set; } = ButtonText;
    }
}

public sealed class GMButtonInfinity : InfinityBase<ButtonCtrl>;
