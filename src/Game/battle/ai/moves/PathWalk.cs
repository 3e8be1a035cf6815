using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Walks to somebody around what lies between, and looks for the way anew now and then.</summary>
public abstract class PathWalk(EntityBase entity) : AIMoveBase(entity)
{
    private readonly List<Vector3> path = [];
    private float findTime;
    private int at;

    /// <summary>How often it looks for the way, in seconds.</summary>
    protected float findDelay { get; set; }

    protected EntityBase? target { get; set; }

    /// <summary>How near it must come to a cell of the way before it goes for the next.</summary>
    protected virtual float Reached => 0.2f;

    /// <summary>Where it wants to go.</summary>
    protected virtual Vector3 Goal => target!.position;

    /// <summary>Where it heads when no cell of the way is left.</summary>
    protected virtual Vector3 Straight => target!.position;

    /// <summary>No cell of the way is left.</summary>
    protected bool IsOver => at >= path.Count;

    /// <summary>The cell that it goes for, once it has left the first one behind.</summary>
    protected Vector3? Ahead => at > 0 && !IsOver ? path[at] : null;

    protected void Find()
    {
        findTime = Updater.AliveTime;
        path.Clear();
        at = 0;
        if (!target.Exists() || !m_Entity.Exists())
            return;
        foreach (var cell in FindWay(m_Entity.position, Goal))
            path.Add(GameLogic.Release.MapCreatorCtrl.GetWorldPosition(cell.x, cell.y));
        AimNext();
    }

    protected void UpdateFindPath()
    {
        if (Updater.AliveTime - findTime > findDelay)
            Find();
    }

    /// <summary>Goes for the next cell of the way; straight for the target when there is none.</summary>
    protected void UpdateMoveData()
    {
        if (!IsOver && Vector3.Distance(m_Entity!.position, path[at]) < Reached)
            OnReached(path[at++]);
        AimNext();
    }

    protected virtual List<Grid.NodeItem> FindWay(Vector3 from, Vector3 to) => GameLogic.Release.Path.FindingPath(from, to);

    /// <summary>It has come to a cell of the way.</summary>
    protected virtual void OnReached(Vector3 position)
    {
    }

    /// <summary>Turns the stick along a way.</summary>
    protected virtual void UpdateDirection(Vector3 direction) => Aim(direction);

    protected override void OnEnd() => AIMoveEnd();

    private void AimNext()
    {
        if (target.Exists())
            UpdateDirection((IsOver ? Straight : path[at]) - m_Entity!.position);
    }
}

/// <summary>Runs after the hero, for good or for some milliseconds.</summary>
public class AIMove1011 : PathWalk
{
    private readonly float updatetime;
    private float starttime;

    public AIMove1011(EntityBase entity, int min, int max) : base(entity) =>
        updatetime = min > 0 ? GameLogic.Random(min, max) / 1000f : float.MaxValue;

    /// <summary>Chooses whom it runs after.</summary>
    protected virtual void OnSetTarget() => target = GameLogic.Self;

    protected override void OnInitBase()
    {
        findDelay = GameLogic.Random(0.5f, 0.7f);
        starttime = Updater.AliveTime;
        Seek();
    }

    protected void Seek()
    {
        OnSetTarget();
        if (!target.Exists())
            return;
        Find();
        AIMoveStart();
    }

    protected override void OnUpdate(float interpolation)
    {
        if (Updater.AliveTime - starttime >= updatetime)
        {
            End();
            return;
        }

        MoveNormal();
    }

    protected virtual void MoveNormal()
    {
        UpdateFindPath();
        UpdateMoveData();
        AIMoving();
    }
}

/// <summary>Goes towards the hero for some milliseconds, and looks up only now and then.</summary>
public sealed class AIMove1018(EntityBase entity, int min, int max) : PathWalk(entity)
{
    protected override void OnInitBase()
    {
        target = GameLogic.Self;
        findDelay = 0.4f;
        Find();
        AIMoveStart();
        EndAfter(min, max == 0 ? min : max);
    }

    protected override void OnUpdate(float interpolation)
    {
        UpdateFindPath();
        AIMoving();
    }
}
