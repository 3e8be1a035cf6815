using ClientLogic.Data;
using ClientLogic.Logic;
using Game.App;
using Game.Battle;
using LuaInterfaces;

namespace Screens.Account;

/// <summary>Lets the player choose one of the account's characters, or go back to the servers.</summary>
[Window(WindowID.WindowID_SelectplayerUI, "Account/SelectPlayerUIPanel", Layer = eFrontNet, IsPop = false)]
public sealed partial class SelectplayerUICtrl : MediatorCtrlBase
{
    private const int MaxCellsWithoutScrolling = 3;

    /// <summary>Tells the first screen that the login is cancelled.</summary>
    private const int LoginCancelled = 2;

    [View] private Label TitleText = null!, EnterBtnText = null!;
    [View] private ButtonCtrl CloseBtn = null!, EnterBtn = null!;
    [View] private ScrollView mScrollRect = null!;
    [View] private SceneObject mCopyItem = null!;

    private readonly List<CharacterCtrl> cells = [];
    private LocalViewObjectPool pool = null!;
    private long loginCharGUID;

    public override void OnLanguageChange()
    {
        TitleText.Text = Text("选择角色");
        EnterBtnText.Text = Text("登录");
    }

    protected override void OnInit()
    {
        pool = LocalViewObjectPool.Create(SceneObject);
        pool.CreateCache<CharacterCtrl>(mCopyItem);
        CloseBtn.onClick = CancelLogin;
        EnterBtn.onClick = Enter;
        ClosePanelAction = () => CloseBtn.onClick?.Invoke();
    }

    protected override void OnOpen()
    {
        Save.IsCanShowNetDoing = false;
        Com.Main.AppFacade.getInstance().PanelMgr?.ShowWaiting(false); // the hourglass of the login would cover the characters
        pool.Collect<CharacterCtrl>();
        cells.Clear();
        var characters = LogicClient.GetSingleton().GetMainPlayer().GetCharList();
        for (var i = 0; i < characters.ValidNum; i++)
            if (characters.Chars[i].IsValid())
                Add(characters.Chars[i]);
        mScrollRect.Horizontal = cells.Count > MaxCellsWithoutScrolling;
        mScrollRect.HorizontalPosition = 0;
        Choose(cells.Count > 0 ? cells[0].CharGUID : -1);
    }

    private void Add(CharModel character)
    {
        var cell = pool.DeQueue<CharacterCtrl>()!;
        GameTools.SetParentNormal(cell.Transform, mScrollRect.Content);
        cell.Init(character, Choose);
        cells.Add(cell);
    }

    private void Choose(long charGUID)
    {
        loginCharGUID = charGUID;
        foreach (var cell in cells)
            cell.ShowChosen(charGUID);
    }

    /// <summary>Enters the game. The window stays open until the character is loaded.</summary>
    private void Enter()
    {
        if (loginCharGUID != -1)
            LogicClient.GetSingleton().GetLogicBox().GetLogic<BaseLogic>().CharLogin_Request(loginCharGUID);
    }

    private static void CancelLogin()
    {
        AccountInterface.NetStop();
        Save.IsCanShowNetDoing = false;
        Notice.Send(NotifyConst.On_AccountProgessUpdate_OnCall, LoginCancelled);
        WindowUI.CloseWindow(WindowID.WindowID_SelectplayerUI);
    }
}

/// <summary>One character of the account.</summary>
public sealed partial class CharacterCtrl : Component
{
    [View] private ButtonCtrl servercopybtn = null!;
    [View] private SceneObject Checked = null!;
    [View] private Label Text_Value = null!, LevelText = null!;

    public long CharGUID { get; private set; }

    public void Init(CharModel character, Action<long> onChosen)
    {
        CharGUID = character.CharGUID;
        // A character that was never named carries the name of the account, which is not shown.
        var name = character.Name.GetString();
        Text_Value.Text = name == AccountInterface.GetUserName() ? "" : name;
        LevelText.Text = character.Level.ToString();
        servercopybtn.onClick = () => onChosen(CharGUID);
    }

    public void ShowChosen(long chosenGUID) => Checked.SetActive(CharGUID == chosenGUID);
}
