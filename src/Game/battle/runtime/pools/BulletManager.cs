using ClientLogic.Common;

namespace Game.Battle;

/// <summary>
/// The table of all battle objects that do not fight: they come in when they start and go when they end, and the battle clock runs
/// them in the order in which they came. Beside that it makes and keeps bullets; the hero's have a manager of their own for that.
/// </summary>
public sealed partial class BulletManager
{
    private readonly OrderedDictionary<uint, PauseObject> widgets = [];
    private readonly List<uint> removedWidgets = [];
    private readonly List<PauseObject> runningWidgets = [];

    /// <summary>How many objects the clock drives.</summary>
    public int Count => widgets.Count;

    public void AddWidget(PauseObject widget)
    {
        widget.ObjID = ObjMgr.GetInstance().NewObjID();
        widgets.TryAdd(widget.ObjID, widget);
    }

    /// <summary>Takes it away at the end of the next logic frame.</summary>
    public void RemoveWidget(PauseObject widget)
    {
        if (widgets.ContainsKey(widget.ObjID))
            removedWidgets.Add(widget.ObjID);
    }

    /// <summary>Runs one logic frame.</summary>
    public void HeartBeat_Widget()
    {
        Snapshot();
        foreach (var widget in runningWidgets)
            Guard.Call(widget, static w => w.RecordLastPos());
        foreach (var widget in runningWidgets)
            Guard.Call(widget, static w => w.ServerUpdate());
        runningWidgets.Clear();
        foreach (var id in removedWidgets)
            widgets.Remove(id);
        removedWidgets.Clear();
    }

    /// <summary>Runs one game frame, the newest first. A bullet that comes meanwhile has its first turn in the next one.</summary>
    public void HeartBeat_RenderPosition(float interpolation)
    {
        Snapshot();
        var newest = runningWidgets.Count > 0 ? runningWidgets[^1].ObjID : 0;
        for (var i = runningWidgets.Count - 1; i >= 0; i--)
        {
            var widget = runningWidgets[i];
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

        runningWidgets.Clear();
    }

    /// <summary>Ends all objects: the hero leaves the room, or the battle is over. What ends fires no more bullets.</summary>
    public void BulletCleanUp()
    {
        GameLogic.IsBulletRecycle = true;
        foreach (var widget in widgets.Values.ToList())
            if (widget.Exists())
                Guard.Call(widget, static w => w.OnForceDeInit());
        GameLogic.IsBulletRecycle = false;
        widgets.Clear();
        removedWidgets.Clear();
    }

    private void Snapshot()
    {
        runningWidgets.Clear();
        for (var i = 0; i < widgets.Count; i++)
        {
            var (id, widget) = widgets.GetAt(i);
            // One that has left and come back stands here twice until the logic frame is over.
            if (widget.Exists() && widget.ObjID == id)
                runningWidgets.Add(widget);
        }
    }
}
