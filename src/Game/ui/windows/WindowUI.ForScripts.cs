using Game.Save;

namespace Game.Ui;

public static partial class WindowUI
{
    public static IReadOnlyList<WindowID> mInGameList => State.InGame;

    public static IReadOnlyList<WindowID> mOutGameList => State.OutGame;

    public static void CloseAllWindows()
    {
        CloseGameOut();
        CloseGameIn();
    }

    public static void ShowRewardUI(List<DropData> list) =>
        ShowWindow(WindowID.WindowID_RewardShow, new RewardShowProxy(new() { list = list }));

    public static void ShowPop(WindowID id)
    {
        // Pop-ups wait for nobody: scripts may still ask for a queue.
    }

    public static void Pop_MissBefore()
    {
    }

    public static void PopClose()
    {
    }

    public static bool Update_bInit => State.CacheCheck is not null;

    /// <summary>Looks whether another player has logged in beside the game, and asks whether he goes on here.</summary>
    public static void TryLogin() => LocalSave.Instance.TryLogin(static (_, player) =>
    {
        var save = LocalSave.Instance;
        var current = save.GetServerUserID();
        if (player is null || current == 0 || current == player.m_nUserRawId)
            return;
        ShowWindow(WindowID.WindowID_ChangeAccount, new ChangeAccountProxy(new()
        {
            callback_sure = () =>
            {
                save.RefreshUserIDFromTemp();
                save.mSaveData.mStage = new();
                save.StageDiscount_Init("");
                save.DoLoginCallBack(player, static () => ReOpenMain());
            },
            callback_confirm = () => save.SetUserTemp("", ""),
        }));
    });
}
