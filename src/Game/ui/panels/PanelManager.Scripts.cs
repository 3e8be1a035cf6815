using Com.Base;
using Com.Res;

namespace Com.Manager;

/// <summary>What scripts may ask for beside panels. Where the game has nothing of the kind any more, it answers all the same.</summary>
public sealed partial class PanelManager
{
    private readonly Dictionary<int, string> resources = [];
    private bool m_IsPrewam;

    public int GetInputInstanceID(SceneObject? go) => go is null ? 0 : System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(go);

    public void IsShowWait(PanelKey panel, bool IsWait)
    {
        if (Find(panel) is { IsWait: true })
            ShowWaiting(IsWait);
    }

    /// <summary>Keeps some closed panels of a kind ready, if there is such a kind already.</summary>
    public void Prewarm(PanelKey panel, int amount)
    {
        var ins = panel.Name is null ? m_PanelList.Find(i => i.ID == panel.Id) : m_Panels.GetValueOrDefault(panel.Name);
        ins?.Prewam(amount);
    }

    /// <summary>Does that for all kinds whose row asks for it, once.</summary>
    public void PrewarmAll()
    {
        if (m_IsPrewam)
            return;
        m_IsPrewam = true;
        foreach (var row in LocalModelManager.Instance.UIRes.GetAllBeans())
            if (row.PrewarmAmount != 0)
                Prewarm(row.SystemID, row.PrewarmAmount);
    }

    /// <summary>Loads something by its number. The answer serves to withdraw; -1 when there is nothing to wait for.</summary>
    public int GetRes(int res_id, Action<object?>? func)
    {
        if (res_id is -1 or 0)
            return ResManager.None;
        var key = res_id.ToString();
        var request = facade.ResMgr!.StartLoad(key, (info, _) => func?.Invoke(info.Obj));
        if (request != ResManager.None)
            resources[request] = key;
        return request;
    }

    /// <summary>Nobody waits for it any more.</summary>
    public void RecycleRes(int requestID)
    {
        if (resources.Remove(requestID, out var key))
            facade.ResMgr?.StopLoad(key, requestID);
    }

    /// <summary>Reads a table before anybody asks for it.</summary>
    public void DeserializeTable(string name) => GameTable.Instance.DeserializeTable(name);

    public void DeserializeTable(int tableType) => GameTable.Instance.DeserializeTable(tableType);

    public void MatchScreen(bool isMatch)
    {
        // Every screen fits the window by itself.
    }

    public void ShowControl(bool isShow)
    {
        // The stick comes and goes with the battle.
    }

    public void ShowJoystick(bool isShow)
    {
    }

    public void InterruptTouch()
    {
    }

    public void ShowMainUI()
    {
        // The home screen is a window.
    }

    public void StopOpenMainUI()
    {
    }

    public void SendActiveUI(string name, bool active, float delay)
    {
    }

    public int CloneHealNum(string text)
    {
        // Numbers over fighters belong to the battle.
        return 0;
    }

    public int CloneHurtNum(string text) => 0;

    public void OnHitNumSpawn(BaseUI ui) => ui.PlayTween();

    public void OnHitUISpawn(BaseUI ui) => ui.PlayTween();
}
