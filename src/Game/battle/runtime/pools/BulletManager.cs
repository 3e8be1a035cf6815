using ClientLogic.Common;

namespace Game.Battle;

/// <summary>
/// The table of all battle objects that do not fight: they come in when they start and go when they end, and the battle clock runs
/// them in the order in which they came. Beside that it makes and keeps bullets; the hero's have a manager of their own for that.
/// </summary>
public sealed partial class BulletManager
{
    private readonly OrderedDictionary<uint, PauseObject> mCreateBulletList = [];
    private readonly List<uint> m_BulletRemoveList = [];
    private readonly List<PauseObject> m_BulletUpdateList = [];

    /// <summary>How many objects the clock drives.</summary>
    public int Count => mCreateBulletList.Count;

    public void AddWidget(PauseObject widget)
    {
        widget.ObjID = ObjMgr.GetInstance().NewObjID();
        mCreateBulletList.TryAdd(widget.ObjID, widget);
    }

    /// <summary>It goes at the end of the next logic frame.</summary>
    public void RemoveWidget(PauseObject widget)
    {
        if (mCreateBulletList.ContainsKey(widget.ObjID))
            m_BulletRemoveList.Add(widget.ObjID);
    }

    /// <summary>One logic frame.</summary>
    public void HeartBeat_Widget()
    {
        Snapshot();
        foreach (var widget in m_BulletUpdateList)
            Guard.Call(widget, static w => w.RecordLastPos());
        foreach (var widget in m_BulletUpdateList)
            Guard.Call(widget, static w => w.ServerUpdate());
        m_BulletUpdateList.Clear();
        foreach (var id in m_BulletRemoveList)
            mCreateBulletList.Remove(id);
        m_BulletRemoveList.Clear();
    }

    /// <summary>One game frame, the newest first. Who comes meanwhile has its first turn in the next one.</summary>
    public void HeartBeat_RenderPosition(float m_fInterpolation)
    {
        Snapshot();
        var newest = m_BulletUpdateList.Count > 0 ? m_BulletUpdateList[^1].ObjID : 0;
        for (var i = m_BulletUpdateList.Count - 1; i >= 0; i--)
        {
            var widget = m_BulletUpdateList[i];
            // One that has ended meanwhile may have come back as another.
            if (!widget.Exists() || widget.ObjID > newest)
                continue;
            try
            {
                widget.RenderUpdate(m_fInterpolation);
            }
            catch (Exception e)
            {
                Guard.Report(widget, e);
            }
        }

        m_BulletUpdateList.Clear();
    }

    /// <summary>Ends all objects: the hero leaves the room, or the battle is over. What ends fires no more bullets.</summary>
    public void BulletCleanUp()
    {
        GameLogic.IsBulletRecycle = true;
        foreach (var widget in mCreateBulletList.Values.ToList())
            if (widget.Exists())
                Guard.Call(widget, static w => w.OnForceDeInit());
        GameLogic.IsBulletRecycle = false;
        mCreateBulletList.Clear();
        m_BulletRemoveList.Clear();
    }

    private void Snapshot()
    {
        m_BulletUpdateList.Clear();
        for (var i = 0; i < mCreateBulletList.Count; i++)
        {
            var (id, widget) = mCreateBulletList.GetAt(i);
            // One that has left and come back stands here twice until the logic frame is over.
            if (widget.Exists() && widget.ObjID == id)
                m_BulletUpdateList.Add(widget);
        }
    }
}
