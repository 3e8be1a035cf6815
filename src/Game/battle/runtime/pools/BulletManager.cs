using ClientLogic.Common;

namespace Game.Battle;

/// <summary>
/// The table of all battle objects that are no fighters, such as bullets. The battle clock calls them through it, in the order in
/// which they came. This class also makes and keeps bullets; those of the hero have a manager of their own.
/// </summary>
public sealed partial class BulletManager
{
    private readonly OrderedDictionary<uint, PauseObject> widgets = [];
    private readonly List<uint> removedWidgets = [];
    private readonly List<PauseObject> runningWidgets = [];

    /// <summary>How many objects are in the table.</summary>
    public int Count => widgets.Count;

    public void AddWidget(PauseObject widget)
    {
        widget.ObjID = ObjMgr.GetInstance().NewObjID();
        widgets.TryAdd(widget.ObjID, widget);
    }

    /// <summary>Removes an object from the table at the end of the next logic frame.</summary>
    public void RemoveWidget(PauseObject widget)
    {
        if (widgets.ContainsKey(widget.ObjID))
            removedWidgets.Add(widget.ObjID);
    }

    /// <summary>Runs one logic frame.</summary>
    public void HeartBeat_Widget()
    {
        UpdateRunningWidgets();
        foreach (var widget in runningWidgets)
            Guard.Call(widget, static w => w.RecordLastPos());
        foreach (var widget in runningWidgets)
            Guard.Call(widget, static w => w.ServerUpdate());
        runningWidgets.Clear();
        foreach (var id in removedWidgets)
            widgets.Remove(id);
        removedWidgets.Clear();
    }

    /// <summary>
    /// Runs one game frame; the newest object comes first. One that is added meanwhile takes part from the next frame on.
    /// </summary>
    public void HeartBeat_RenderPosition(float interpolation)
    {
        UpdateRunningWidgets();
        var newest = runningWidgets.Count > 0 ? runningWidgets[^1].ObjID : 0;
        for (var i = runningWidgets.Count - 1; i >= 0; i--)
        {
            var widget = runningWidgets[i];
            // An object that has ended in this frame may already be in use again, with a newer number.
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

    /// <summary>Ends all objects when the hero leaves the room or the battle is over. Meanwhile no new bullets are handed out.</summary>
    public void BulletCleanUp()
    {
        End(widgets.Values.ToList());
        widgets.Clear();
        removedWidgets.Clear();
    }

    /// <summary>Lets the shots of enemies burst that are still in the air when the fight is over.</summary>
    public void EndThoseOfEnemies()
    {
        var shots = widgets.Values.OfType<BulletBase>()
            .Where(static shot => shot.Exists() && shot.m_Entity is { } shooter && !GameLogic.IsSameTeam(shooter, GameLogic.Self)).ToList();
        shots.ForEach(static shot => shot.ShowDeadEffect());
        End(shots);
    }

    private static void End(IEnumerable<PauseObject> objects)
    {
        GameLogic.IsBulletRecycle = true;
        foreach (var widget in objects)
            if (widget.Exists())
                Guard.Call(widget, static w => w.OnForceDeInit());
        GameLogic.IsBulletRecycle = false;
    }

    private void UpdateRunningWidgets()
    {
        runningWidgets.Clear();
        for (var i = 0; i < widgets.Count; i++)
        {
            var (id, widget) = widgets.GetAt(i);
            // An object that was removed and added again is in the table twice until the logic frame is over.
            if (widget.Exists() && widget.ObjID == id)
                runningWidgets.Add(widget);
        }
    }
}
