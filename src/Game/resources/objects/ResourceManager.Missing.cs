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
    private int missingCount;

    /// <summary>The resource for which the player was asked. When he says no, loading goes on without it.</summary>
    private int askedResourceID;

    /// <summary>Whether loading waits while the player is asked.</summary>
    public bool WaitLoadResource { get; set; }

    /// <summary>Whether many resources were missing although the rest of the game was being loaded.</summary>
    public bool LoadedShowTips { get; private set; }

    /// <summary>Goes on loading: the player has decided, or there is nothing to decide any more.</summary>
    public void ResumeLoading()
    {
        WaitLoadResource = false;
        IsLimitLoadSize = false;
    }

    /// <summary>Loads all resources that were refused as missing. It is called when the rest of the game has come.</summary>
    public void LoadMissing()
    {
        ResumeLoading();
        foreach (var refused in Collection.Values.Where(static instance => instance.State == ResourceInstance.STATE.LOADFAIL))
        {
            refused.State = ResourceInstance.STATE.WAIT_LOADING;
            AddToWaitLoadQueue(refused, refused.Priority);
        }
    }

    /// <summary>Starts to load the first resource of the queue, or refuses it. False when the player has to decide first.</summary>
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
    /// Called when a resource is missing. After several of them it asks the player whether to load the rest of the game, unless he
    /// has agreed before, and makes loading wait. False when loading goes on without the resource.
    /// </summary>
    private bool AskForRest()
    {
        var panel = AppFacade.getInstance().PanelMgr?.UpdateTips;
        var hasAgreed = panel is { AlreadyStartTailUpdate: true };
        var isComplete = !ResUpdateManager.CanLoadRest || Singletons.Get<SettingsStore>().GetInt(ResCopyManager.HasRestKey) != 0;
        _ = int.TryParse(ServerConfig.GetGameConfig("LOSE_RESOURCE_MAX_NUM") ?? "10", out var maxMissingCount);
        var hasStopped = hasAgreed && !ResUpdateManager.IsInTailDownLoading;
        var resourceID = waitLoadList[0].ResID;
        var hasDeclined = resourceID == askedResourceID;
        if (isComplete || missingCount < maxMissingCount || hasStopped || hasDeclined)
        {
            askedResourceID = 0;
            if (!isComplete)
                missingCount++;
            GameManager.PostUpdateInfo($"Tail resource {(isComplete ? "" : "not ")}download complete,LoseResource",
                $"ResourceID:{resourceID}");
            return false;
        }

        WaitLoadResource = true;
        LoadedShowTips |= hasAgreed;
        if (panel is not null && !hasAgreed)
        {
            askedResourceID = resourceID;
            ShowQuestion(panel);
        }

        return true;
    }

    private static void ShowQuestion(UpdatePanel panel)
    {
        panel.SetTitle();
        panel.SetTips(GameManager.StartText("NEED_UPDATE_TAIL", "当前客户端缺失资源较多，是否启动更新"));
        panel.SetClickType(ClickType.Type2);
        panel.ShowNoBtn(true);
        panel.Show();
    }
}
