using System.Numerics;
using Com.Base;
using Com.Core.UI;
using Com.Res;
using Engine.Ui;

namespace Com.Manager;

/// <summary>What scripts may ask for beside panels. Where the game has nothing of the kind any more, it answers all the same.</summary>
public sealed partial class PanelManager
{
    private UIEmptyObjectCreator? m_EmptyCreator;
    private bool m_IsPrewam;

    /// <summary>A number by which scripts tell objects apart; 0 for none.</summary>
    public int GetInputInstanceID(SceneObject? go) => go is null ? 0 : UIEmptyObjectCreator.IdOf(go);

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

    /// <summary>Loads something by its number. The answer serves to give it back; -1 when there is nothing to ask for.</summary>
    public int GetRes(int res_id, Action<object?>? func) =>
        res_id is -1 or 0 ? ResManager.None : ResourceRequestManager.Instance.GetRequest(res_id, (_, found, _) => func?.Invoke(found));

    /// <summary>It is no longer needed.</summary>
    public void RecycleRes(int requestID) => ResourceRequestManager.Instance.ReturnRequest(requestID);

    public void RecycleSprit(int requestID) => SpritRequestManager.Instance.ReturnRequest(requestID);

    /// <summary>Finds out what a bundle needs before anybody asks for it.</summary>
    public void FindRefrenceResID(int res_id) => facade.ResMgr?.GetAllDependencies?.Invoke(res_id.ToString());

    /// <summary>Reads a table before anybody asks for it.</summary>
    public void DeserializeTable(string name) => GameTable.Instance.DeserializeTable(name);

    public void DeserializeTable(int tableType) => GameTable.Instance.DeserializeTable(tableType);

    public void DeserializeOldConfid(string configName) => DeserializeTable(configName);

    public RectTransform? CreatEmpty() => m_EmptyCreator?.Creat();

    public int CreatEmptyReturnInt() => m_EmptyCreator?.CreatReturnInt() ?? 0;

    public RectTransform? GetEmptyRectTrans(int id) => m_EmptyCreator?.GetRectTrans(id);

    public void DestroyEmpty(int id) => m_EmptyCreator?.Destroy(id);

    public void DestroyEmpty(RectTransform? tr) => m_EmptyCreator?.Destroy(tr);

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

    public int CloneHealNum(string text, Color bottom, Color top, uint target, bool follow)
    {
        // Numbers over fighters belong to the battle.
        return 0;
    }

    public int CloneHurtNum(string text, Color bottom, Color top, Vector3 offset, Vector3 pos, bool crit) => 0;

    public void OnHitNumSpawn(BaseUI ui) => ui.PlayTween();

    public void OnHitUISpawn(BaseUI ui) => ui.PlayTween();
}
