using ClientLogic.Common;

namespace Game.Battle;

/// <summary>
/// The table of all battle objects that do not fight: they come in when they start and go when they end, and the battle clock runs
/// them in the order in which they came. Beside that it makes and keeps bullets; the hero's have a manager of their own for that.
/// </summary>
public sealed partial class BulletManager
{
    private readonly OrderedDictionary<uint, PauseObject> createBulletList = [];
    private readonly List<uint> bulletRemoveList = [];
    private readonly List<PauseObject> bulletUpdateList = [];

    /// <summary>How many objects the clock drives.</summary>
    public int Count => createBulletList.Count;

    public void AddWidget(PauseObject widget)
    {
        widget.ObjID = ObjMgr.GetInstance().NewObjID();
        createBulletList.TryAdd(widget.ObjID, widget);
    }

    /// <summary>It goes at the end of the next logic frame.</summary>
    public void RemoveWidget(PauseObject widget)
    {
        if (createBulletList.ContainsKey(widget.ObjID))
            bulletRemoveList.Add(widget.ObjID);
    }

    /// <summary>Runs one logic frame.</summary>
    public void HeartBeat_Widget()
    {
        Snapshot();
        foreach (var widget in bulletUpdateList)
            Guard.Call(widget, static w => w.RecordLastPos());
        foreach (var widget in bulletUpdateList)
            Guard.Call(widget, static w => w.ServerUpdate());
        bulletUpdateList.Clear();
        foreach (var id in bulletRemoveList)
            createBulletList.Remove(id);
        bulletRemoveList.Clear();
    }

    /// <summary>One game frame, the newest first. Who comes meanwhile has its first turn in the next one.</summary>
    public void HeartBeat_RenderPosition(float interpolation)
    {
        Snapshot();
        var newest = bulletUpdateList.Count > 0 ? bulletUpdateList[^1].ObjID : 0;
        for (var i = bulletUpdateList.Count - 1; i >= 0; i--)
        {
            var widget = bulletUpdateList[i];
            // One that has ended meanwhile may have come back as another.
            if (!widget.Exists() || widget.ObjID > newest)
                continue;
            try
            {
                widget.RenderUpdate(interpolation);
            }
            catch (Exception e)
            {
                Guard.Report(widget, e);
            }
        }

        bulletUpdateList.Clear();
    }

    /// <summary>Ends all objects: the hero leaves the room, or the battle is over. What ends fires no more bullets.</summary>
    public void BulletCleanUp()
    {
        GameLogic.IsBulletRecycle = true;
        foreach (var widget in createBulletList.Values.ToList())
            if (widget.Exists())
                Guard.Call(widget, static w => w.OnForceDeInit());
        GameLogic.IsBulletRecycle = false;
        createBulletList.Clear();
        bulletRemoveList.Clear();
    }

    private void Snapshot()
    {
        bulletUpdateList.Clear();
        for (var i = 0; i < createBulletList.Count; i++)
        {
            var (id, widget) = createBulletList.GetAt(i);
            // One that has left and come back stands here twice until the logic frame is over.
            if (widget.Exists() && widget.ObjID == id)
                bulletUpdateList.Add(widget);
        }
    }
}
