/*
 * Moves a fighter along a found path in three ways: to a fixed position, after another fighter, or
 * from one part of the room to the next. Each walk's OnInitBase sets the target or goal before
 * Find, because the search needs it, and then starts the movement. OnUpdate checks the reasons to
 * stop before it moves the fighter. The first two walks refresh their path through UpdateFindPath,
 * while the patrol searches only when it picks a new destination.
 */
using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Walks to what the player defends, damages it and is gone.</summary>
/// <param name="near">How near it must come.</param>
/// <param name="time">Seconds that it tries.</param>
public sealed class AIMoveToTarget(EntityBase entity, float near, float time) : PathWalk(entity)
{
    private const int Arrives = 9000201, Shielded = 90000;
    private const float ThenEnds = 0.2f, Below = -100;

    private readonly List<CastHit> hits = [];
    private Vector3 targetPos;
    /// <summary>
    /// Seconds until End. It first holds the time allowed for the way, and on arrival is set anew
    /// to ThenEnds.
    /// </summary>
    private float timeLeft;
    private bool isNear;

    protected override Vector3 Goal => targetPos;

    protected override Vector3 Straight => targetPos;

    protected override float Reached => 0.5f;

    protected override void OnInitBase()
    {
        target = m_Entity;
        targetPos = GameLogic.Release.MapCreatorCtrl.GetTargetPos();
        timeLeft = time;
        isNear = false;
        findDelay = GameLogic.Random(0.5f, 0.7f);
        Find();
        AIMoveStart();
    }

    protected override void OnUpdate(float interpolation)
    {
        // The countdown also runs after arrival, so End follows 0.2 seconds after the damage is
        // done.
        timeLeft -= Updater.delta;
        if (timeLeft <= 0)
        {
            End();
            return;
        }

        // Keeps KillSelf to one call per walk, so the damage is not dealt again while the rest of
        // the time runs out.
        if (isNear)
            return;
        if (IsNear())
        {
            isNear = true;
            timeLeft = ThenEnds;
            AIMoveEnd();
            KillSelf();
            return;
        }

        UpdateFindPath();
        UpdateMoveData();
        AIMoving();
    }

    /// <summary>A fighter that flies needs no way around anything.</summary>
    protected override List<Grid.NodeItem> FindWay(Vector3 from, Vector3 to) => m_Entity!.TowerFlying ? [] : base.FindWay(from, to);

    private bool IsNear()
    {
        // Height is left out, so only the distance along the floor counts.
        var toTarget = (targetPos - m_Entity!.position) with { Y = 0 };
        var length = toTarget.Length();
        // Under 1e-4 the division below would give no usable direction, so the distance alone
        // decides there, as it does when the target is too far.
        if (length < 1e-4f || length >= near)
            return length < near;
        // Being close is not enough: with near 2 and a distance of 1.5, one hit on the ray of 1.5
        // keeps the fighter walking.
        return Singletons.Get<CollisionWorld>()
            .RayCast(m_Entity.position, toTarget / length, length, LayerManager.Move_Ground, hits) == 0;
    }

    private void KillSelf()
    {
        var monster = m_Entity!;
        // Played before SetPosition below, or the effect would appear at height -100.
        GameLogic.PlayEffect(Arrives, monster.position);
        // A shielded fighter has its row under an id raised by 90000, so 3001 becomes 93001. An id
        // of 90000 or more stays as it is.
        var id = monster.ClassID + (monster.IsShield && monster.ClassID < Shielded ? Shielded : 0);
        // If the door, the row or the value is missing, the damage is 0, but the fighter still
        // dies.
        var damage = LocalModelManager.Instance.Level_monsterMain.GetDoorMonster(monster.TowerDoorIdx)?.GetMonsterData(id)?.HitPercent ?? 0;
        GameLogic.Hold.BattleData.TowerChangeHP(-damage);
        monster.SetPosition(monster.position with { Y = Below });
        monster.OnReduceHP(monster, -monster.m_EntityData.CurrentHP, null, false);
    }
}

/// <summary>Follows somebody until it has come near.</summary>
/// <param name="liveTime">Seconds; 0 for as long as both live.</param>
public sealed class AIMoveFollowTarget(EntityBase entity, EntityBase targetEntity, float followDis, float liveTime) : PathWalk(entity)
{
    protected override float Reached => 0.5f;

    protected override void OnInitBase()
    {
        target = targetEntity;
        findDelay = 0.2f;
        // Both bounds are the same, so 2.5 seconds become exactly 2500 milliseconds. With 0 or
        // less no end is set, and only a death checked in OnUpdate ends the walk from here.
        if (liveTime > 0)
            EndAfter((int)(liveTime * 1000), (int)(liveTime * 1000));
        Find();
        AIMoveStart();
    }

    protected override void OnUpdate(float interpolation)
    {
        if (!target.Exists() || target.GetIsDead() || m_Entity!.GetIsDead())
        {
            End();
            return;
        }

        // Height counts here, so a target overhead is farther away than its place on the floor
        // suggests.
        if (Vector3.Distance(target.position, m_Entity.position) <= followDis)
        {
            AIMoveEnd();
            return;
        }

        UpdateFindPath();
        UpdateMoveData();
        AIMoving();
    }
}

/// <summary>Wanders from one part of the room to another.</summary>
/// <param name="areaNum">Into how many parts the room is divided.</param>
/// <param name="minMoveDis">It goes so far at least, if it can.</param>
/// <param name="liveTime">Seconds; 0 without end.</param>
public sealed class AIMovePatrol(EntityBase entity, int areaNum, float minMoveDis, float liveTime) : PathWalk(entity)
{
    private const int Draws = 10;

    private readonly List<AreaInfo> areaList = [];
    private Vector3 destination;
    /// <summary>
    /// The index of the part it stood in at the last choice; -1 at first or if it stood in none.
    /// </summary>
    private int lastArea = -1;

    private readonly record struct AreaInfo(Vector3 AreaCenterPos, float AreaWidth, float AreaHeight, int AreaIndex)
    {
        /// <summary>
        /// The edges belong to the part, so a point on a shared edge lies in both, and the search
        /// by index takes the lower one.
        /// </summary>
        public bool Contains(Vector3 position) =>
            MathF.Abs(position.X - AreaCenterPos.X) <= AreaWidth / 2 && MathF.Abs(position.Z - AreaCenterPos.Z) <= AreaHeight / 2;
    }

    protected override float Reached => 0.5f;

    protected override Vector3 Goal => destination;

    protected override Vector3 Straight => destination;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    protected override void OnInitBase()
    {
        target = m_Entity;
        if (liveTime > 0)
            EndAfter((int)(liveTime * 1000), (int)(liveTime * 1000));
        Divide();
        ChooseDestination();
        AIMoveStart();
    }

    protected override void OnUpdate(float interpolation)
    {
        // Without an attack control the comparison with false also holds, so the fighter does not
        // walk then either.
        if (m_Entity!.m_AttackCtrl?.GetAttacking() != false)
            return;
        if (IsOver && Vector3.Distance(m_Entity.position, destination) < Reached)
            ChooseDestination();
        UpdateMoveData();
        AIMoveStart();
        AIMoving();
    }

    /// <summary>As many parts in a row as there are rows; the last row may have fewer and wider ones.</summary>
    private void Divide()
    {
        // For areaNum 5 there are 3 parts in a row and 2 rows. Part 3 opens the second row, which
        // holds only 2 parts, so it is width / 2 wide with its centre at width / 4 and 3/4 of the
        // height down. Rows run towards negative Z.
        areaList.Clear();
        var corner = Map.GetWorldPosition(0, 0);
        var width = Vector3.Distance(corner, Map.GetWorldPosition(Map.width - 1, 0));
        var height = Vector3.Distance(corner, Map.GetWorldPosition(0, Map.height - 1));
        var count = Math.Max(1, areaNum);
        var inRow = (int)MathF.Ceiling(MathF.Sqrt(count));
        // The cast keeps the fraction: 5 / 3 as integers would give 1 row instead of 2.
        var deep = height / MathF.Ceiling((float)count / inRow);
        for (var i = 0; i < count; i++)
        {
            var row = i / inRow;
            var wide = width / Math.Min(inRow, count - row * inRow);
            areaList.Add(new(corner + new Vector3((i % inRow + 0.5f) * wide, 0, -(row + 0.5f) * deep), wide, deep, i));
        }
    }

    private void ChooseDestination()
    {
        // The destination must be set before Find, since Goal returns it.
        var area = GetRandomArea();
        destination = GetRandomMovePosByArea(area, Draws);
        Find();
    }

    /// <summary>Neither where it stands nor where it was before, if there is another one that it can reach.</summary>
    private AreaInfo GetRandomArea()
    {
        // Position in the list and AreaIndex are the same number, because Divide adds the parts in
        // order.
        var here = areaList.FindIndex(area => area.Contains(m_Entity!.position));
        var others = areaList.FindAll(area => area.AreaIndex != here && area.AreaIndex != lastArea);
        lastArea = here;
        while (others.Count > 0)
        {
            var index = GameRandom.Range(0, others.Count);
            var center = others[index].AreaCenterPos;
            if (Vector3.Distance(center, m_Entity!.position) >= minMoveDis
                && GameLogic.Release.Path.FindingPath(m_Entity.position, center).Count > 0)
                return others[index];
            // A part that is too near or has no path is struck out, so the loop ends after as many
            // draws as there are candidates at most.
            others.RemoveAt(index);
        }

        // The fallback is taken without testing distance or path.
        return areaList[0];
    }

    /// <summary>The first of some free places that is far enough, or the farthest of them.</summary>
    private Vector3 GetRandomMovePosByArea(AreaInfo area, int randomNum)
    {
        var best = area.AreaCenterPos;
        // Below any distance, so the first draw replaces the centre. With minMoveDis 4 and
        // distances 2, 3 and 5, the third draw ends the loop and is returned; if none reaches 4,
        // the farthest remains.
        var most = -1f;
        for (var draw = 0; draw < randomNum && most < minMoveDis; draw++)
        {
            Map.RandomItem(area.AreaCenterPos, 1, out float x, out float z);
            var position = new Vector3(x, 0, z);
            var distance = Vector3.Distance(position, m_Entity!.position);
            if (distance > most)
            {
                best = position;
                most = distance;
            }
        }

        return best;
    }
}
