using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Walks to a fighter around the obstacles, and finds its path anew now and then.</summary>
public abstract class PathWalk(EntityBase entity) : AIMoveBase(entity)
{
    private readonly List<Vector3> path = [];
    private float lastFindTime;

    /// <summary>The index of the cell of the path that the fighter goes for.</summary>
    private int nextCell;

    /// <summary>Seconds after which the path is found anew.</summary>
    protected float findDelay { get; set; }

    protected EntityBase? target { get; set; }

    /// <summary>How near the fighter must come to a cell of the path before it goes for the next.</summary>
    protected virtual float ReachedDistance => 0.2f;

    /// <summary>Where the path leads.</summary>
    protected virtual Vector3 Goal => target!.position;

    /// <summary>Where the fighter heads when no cell of the path is left; null when it keeps its direction.</summary>
    protected virtual Vector3? StraightGoal => target!.position;

    /// <summary>Whether no cell of the path is left.</summary>
    protected bool IsPathDone => nextCell >= path.Count;

    /// <summary>The cell that the fighter goes for; null before it has reached the first one, and at the end.</summary>
    protected Vector3? NextPosition => nextCell > 0 && !IsPathDone ? path[nextCell] : null;

    /// <summary>Finds the path anew.</summary>
    protected void Find()
    {
        lastFindTime = Updater.AliveTime;
        path.Clear();
        nextCell = 0;
        if (!target.Exists() || !m_Entity.Exists())
            return;
        foreach (var cell in FindPathCells(Goal))
            path.Add(GameLogic.Release.MapCreatorCtrl.GetWorldPosition(cell.x, cell.y));
        AimAtNextCell();
    }

    protected void UpdateFindPath()
    {
        if (Updater.AliveTime - lastFindTime > findDelay)
            Find();
    }

    /// <summary>Goes for the next cell of the path; straight for the target when there is none.</summary>
    protected void UpdateMoveData()
    {
        if (!IsPathDone && Vector3.Distance(m_Entity!.position, path[nextCell]) < ReachedDistance)
        {
            var reached = path[nextCell];
            nextCell++;
            OnReached(reached);
        }

        AimAtNextCell();
    }

    protected virtual List<Grid.NodeItem> FindPathCells(Vector3 to) => GameLogic.Release.Path.FindingPath(m_Entity!, to);

    /// <summary>Called when the fighter has come to a cell of the path.</summary>
    protected virtual void OnReached(Vector3 position)
    {
    }

    protected virtual void UpdateDirection(Vector3 direction) => Aim(direction);

    protected override void OnEnd() => AIMoveEnd();

    private void AimAtNextCell()
    {
        if (target.Exists() && (IsPathDone ? StraightGoal : path[nextCell]) is { } goal)
            UpdateDirection(goal - m_Entity!.position);
    }
}

/// <summary>Follows the hero, for some milliseconds or without end.</summary>
public class AIMove1011 : PathWalk
{
    private readonly float chaseSeconds;
    private float startTime;

    public AIMove1011(EntityBase entity, int minMs, int maxMs) : base(entity) =>
        chaseSeconds = minMs > 0 ? GameLogic.Random(minMs, maxMs) / 1000f : float.MaxValue;

    /// <summary>Chooses the fighter to follow.</summary>
    protected virtual void OnSetTarget() => target = GameLogic.Self;

    protected override void OnInitBase()
    {
        findDelay = GameLogic.Random(0.5f, 0.7f);
        startTime = Updater.AliveTime;
        StartChase();
    }

    protected void StartChase()
    {
        OnSetTarget();
        if (!target.Exists())
            return;
        Find();
        AIMoveStart();
    }

    protected override void OnUpdate(float interpolation)
    {
        if (Updater.AliveTime - startTime >= chaseSeconds)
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
        StayAt(target);
        AIMoving();
    }
}

/// <summary>Goes towards the hero for some milliseconds, but corrects its direction only when it finds its path anew.</summary>
public sealed class AIMove1018(EntityBase entity, int minMs, int maxMs) : PathWalk(entity)
{
    protected override void OnInitBase()
    {
        target = GameLogic.Self;
        findDelay = 0.4f;
        Find();
        AIMoveStart();
        EndAfter(minMs, maxMs == 0 ? minMs : maxMs);
    }

    protected override void OnUpdate(float interpolation)
    {
        UpdateFindPath();
        StayAt(target);
        AIMoving();
    }
}
