using LuaInterfaces;

namespace Screens.Account;

/// <summary>One game server in the list.</summary>
public sealed partial class ServerItemCtrl : Component
{
    [View] private ButtonCtrl Button = null!;
    [View] private SceneObject Checked = null!, NewServer = null!, TuiJian = null!;
    [View] private Image StateImage = null!;
    [View] private Label Text_Value = null!, TextNew = null!, Text = null!, LevelText = null!;

    /// <summary>Shows by a colour how full a server is, or that it is closed.</summary>
    public static void ShowState(ServerInfoClass server, Image image) => SpriteManager.GetUICommon($"serverstate_{server.State}", image);

    public void Init(ServerInfoClass server, bool isChosen, Action onChosen)
    {
        Button.onClick = onChosen;
        Checked.SetActive(isChosen);
        Text_Value.Text = server.ServerName;
        ShowState(server, StateImage);
        NewServer.SetActive(server.IsNew);
        TuiJian.SetActive(server.ForWard);
        TextNew.Text = Text("新");
        Text.Text = Text("荐");
        LevelText.Text = server.PlayerLevel > 0 ? Text("%s1级", server.PlayerLevel) : "";
    }
}

/// <summary>The tab of a page in the list of game servers.</summary>
public sealed partial class ServerPageCtrl : Component
{
    [View] private Toggle Tab = null!;
    [View] private Label Text_Value = null!;

    private int page;

    public void Init(int pageNumber, string text, Action onChosen)
    {
        page = pageNumber;
        Text_Value.Text = text;
        Tab.ValueChanged = _ => onChosen();
    }

    /// <summary>Marks the tab if its page is the chosen one.</summary>
    public void Show(int chosenPage) => Tab.SetQuietly(page == chosenPage);
}
