using Com.Core.UI;
using Com.Main;
using Com.Manager;
using Com.Config;
using Game.App;

namespace Com.Res;

/// <summary>
/// Builds that ship only their first resources may lack one: after some of them the player is asked whether to load the rest.
/// </summary>
public sealed partial class ResourceManager
{
    private int loseResourceNum;

    /// <summary>Whether loading waits while the player is asked.</summary>
    public bool WaitLoadResource { get; set; }

    /// <summary>Too much was missing while the rest was on its way already.</summary>
    public bool LoadedShowTips { get; private set; }

    /// <summary>Goes on loading: the player has decided, or there is nothing to decide any more.</summary>
    public void GoOnLoading() => WaitLoadResource = IsLimitLoadSize = false;

    /// <summary>The rest of the game has come: what was refused for want of it gets its turn, and who waits for it is answered.</summary>
    public void LoadMissing()
    {
        GoOnLoading();
        foreach (var refused in Collection.Values.Where(static instance => instance.State == ResourceInstance.STATE.LOADFAIL))
        {
            refused.State = ResourceInstance.STATE.WAIT_LOADING;
            AddToWaitLoadQueue(refused, refused.Priority);
        }
    }

    /// <summary>The first in line begins, or is refused. False when the player has to decide first.</summary>
    private bool StartNext(ResourceInstance instance)
    {
        var name = AssetsPath.ASSET_BUNDLES + instance.ResID;
        var isAvailable = GameConfig.PackMod != PACK_MOD.FIRST_PACK || ResPackPath.isHaveAsset(name);
        if (isAvailable && IsMissing(instance.ResID, name))
        {
            if (AskForRest())
                return false;
            isAvailable = false;
        }

        waitLoadList.Remove(instance);
        if (isAvailable)
        {
            instance.StartLoad();
            loadList.Add(instance);
        }
        else
        {
            instance.State = ResourceInstance.STATE.LOADFAIL;
        }

        return true;
    }

    private static bool IsMissing(int id, string name) =>
        GameConfig.PackMod == PACK_MOD.FIRST_PACK
            && !File.Exists(ResPackPath.SandboxRoot + name)
            && !ResPackPath.Instance.firstPackList.Contains(name)
            && PackResourceManager.GetResourceInfo(id.ToString(), isStream: false) is null;

    /// <summary>
    /// After some of them the player is asked for the rest, until he has once agreed; then it is waited for as long as it is on its way.
    /// False when loading goes on without it.
    /// </summary>
    private bool AskForRest()
    {
        var panel = AppFacade.getInstance().PanelMgr?.UpdateTips;
        var hasAgreed = panel is { AlreadyStartTailUpdate: true };
        var isComplete = !ResUpdateManager.OffersRest || Singletons.Get<SettingsStore>().GetInt(ResCopyManager.HasAllKey) != 0;
        _ = int.TryParse(ServerConfig.GetGameConfig("LOSE_RESOURCE_MAX_NUM") ?? "10", out var most);
        if (isComplete || loseResourceNum < most || hasAgreed && !ResUpdateManager.IsInTailDownLoading)
        {
            if (!isComplete)
                loseResourceNum++;
            Debug.LogWarning($"Tail resource {(isComplete ? "" : "not ")}download complete,LoseResource: {waitLoadList[0].ResID}");
            return false;
        }

        WaitLoadResource = true;
        LoadedShowTips |= hasAgreed;
        if (panel is { AlreadyStartTailUpdate: false })
        {
            panel.SetTitle();
            panel.SetTips(GameManager.StartText("NEED_UPDATE_TAIL", "当前客户端缺失资源较多，是否启动更新"));
            panel.SetClickType(ClickType.Type2);
            panel.ShowNoBtn(true);
            panel.Show();
        }

        return true;
    }
}
