using System.Numerics;
using Qel;

namespace Game.Battle;

// Draws free cells. Draws that decide where a fighter goes use the battle's own random numbers.
public sealed partial class MapCreator
{
    /// <summary>How far from the hero new monsters appear at least.</summary>
    private const int SafeDistance = 6;

    /// <summary>How far new monsters appear from others where they can: in a heap nobody could tell them apart.</summary>
    private const float DistanceApart = 2.5f;

    private const int MaxDrawsApart = 10;

    /// <summary>How often a cell is drawn at most until one fits.</summary>
    private const int MaxDraws = 256;

    private const int EdgeCells = 7;

    /// <summary>How many cells lie between a boss and the edge of the room.</summary>
    private const int BossEdgeCells = 2;

    /// <summary>How far apart two events of a room stand, so that their names do not cover each other.</summary>
    private const int EventColumns = 4, EventRows = 3;

    /// <summary>
    /// Draws a free cell between two distances from the hero, apart from events and doors. After many draws another one is taken.
    /// </summary>
    public RoomCell GetRanEmptyPos(float maxRadius, float minRadius)
    {
        var cells = GetCellsApart();
        if (cells.Count == 0)
            return default;
        var first = cells[GameRandom.Range(0, cells.Count)];
        return maxRadius <= 0 ? first : GetRanEmptyPos(cells, GameLogic.Self?.position ?? default, maxRadius, minRadius, drawCount: 0);
    }

    /// <summary>The free cell apart from events and doors that is nearest to another cell.</summary>
    private RoomCell GetNearestApart(RoomCell from)
    {
        var cellsApart = GetCellsApart();
        return GetNearestEmpty(cellsApart.Count > 0 ? cellsApart.MinBy(cell => cell.StepsTo(from)) : from);
    }

    /// <summary>
    /// The free cells without a lamp, apart from traps, events, and doors, which have names as well; all free ones if none is apart.
    /// </summary>
    private List<RoomCell> GetCellsApart()
    {
        var cells = GetEmptyPositionList();
        var events = mGoodsList.FindAll(IsEvent).ConvertAll(goods => GetRoomXY(goods.Transform.Position));
        List<RoomCell> named = [.. events, new(width / 2, 0), new(0, height / 2), new(width - 1, height / 2)];
        var lamps = mGoodsList.FindAll(IsLamp).ConvertAll(goods => GetRoomXY(goods.Transform.Position));
        var reached = FindReachedByTraps();
        var cellsApart = cells.FindAll(cell => !lamps.Contains(cell) && !reached.Contains(cell) && !named.Exists(other =>
            Math.Abs(cell.x - other.x) < EventColumns && Math.Abs(cell.y - other.y) < EventRows));
        return cellsApart.Count > 0 ? cellsApart : cells;
    }

    public RoomCell GetRanEmptyPos(List<RoomCell> cells, Vector3 selfPosition, float maxRadius, float minRadius, int drawCount) =>
        DrawCell(cells, drawCount, cell =>
        {
            var distance = Vector3.Distance(GameLogic.Self?.position ?? selfPosition, GetWorldPosition(cell));
            return distance <= maxRadius && (minRadius <= 0 || distance >= minRadius);
        });

    /// <summary>
    /// Draws a free cell at some distance from the hero: near the middle of the room, or near him. If possible no obstacle is between,
    /// because some monsters never move and could not fight him otherwise, and it is not at a side wall, where the picture ends.
    /// </summary>
    public RoomCell GetRanPos(bool aroundMiddle)
    {
        var hero = GameLogic.Self?.position ?? default;
        var cells = ListPool<RoomCell>.Get();
        AddNearEmpty(cells, aroundMiddle ? Vector3.Zero : hero, Math.Min(width, height), spaceRadius: 1);
        if (cells.Exists(cell => IsFarAndSeen(cell)))
            cells.RemoveAll(cell => !IsFarAndSeen(cell));
        var drawn = DrawApart(cells, hero);
        ListPool<RoomCell>.Release(cells);
        return drawn;

        bool IsFarAndSeen(RoomCell cell)
        {
            var position = GetWorldPosition(cell);
            var isAtSide = cell.x == 0 || cell.x == width - 1;
            return !isAtSide && Vector3.Distance(hero, position) >= SafeDistance && GameLogic.CanArrowFly(hero, position);
        }
    }

    /// <summary>Draws until a cell is apart from all monsters, a few times at most; then it is the one that is farthest from them.</summary>
    private RoomCell DrawApart(List<RoomCell> cells, Vector3 hero)
    {
        var drawn = GetRanPos(cells, hero, SafeDistance, drawCount: 0);
        for (var draws = 1; draws < MaxDrawsApart && RoomAround(drawn) < DistanceApart; draws++)
        {
            var other = GetRanPos(cells, hero, SafeDistance, drawCount: 0);
            if (RoomAround(other) > RoomAround(drawn))
                drawn = other;
        }

        return drawn;
    }

    /// <summary>How far the nearest fighter is from a cell, or the nearest cell where one is about to appear.</summary>
    private float RoomAround(RoomCell cell)
    {
        var position = GetWorldPosition(cell);
        var nearest = float.MaxValue;
        foreach (var entity in GameLogic.Release.Entity.GetEntities())
            nearest = Math.Min(nearest, Vector3.Distance(position, entity.position));
        foreach (var other in cellsOfComing)
            nearest = Math.Min(nearest, Vector3.Distance(position, GetWorldPosition(other)));
        return nearest;
    }

    public RoomCell GetRanPos(List<RoomCell> cells, Vector3 selfPosition, int minRadius, int drawCount) =>
        DrawCell(cells, drawCount, cell => Vector3.Distance(selfPosition, GetWorldPosition(cell)) >= minRadius);

    /// <summary>Draws a free cell near a position, and gives its place in the world. The range grows until there is one.</summary>
    public void RandomItem(Vector3 position, int range, out float x, out float z)
    {
        x = position.X;
        z = position.Z;
        if (FindNear(position, range, fly: false) is { } cell)
            (x, z) = GroundPosition(cell);
    }

    /// <summary>Draws a free cell near a position, too, but gives its column and its row.</summary>
    public void RandomItem(Vector3 position, int range, out int x, out int z) => (x, z) = FindNear(position, range, fly: false) ?? default;

    public void RandomItem(EntityBase? entity, int range, out float x, out float z)
    {
        if (entity is null)
            (x, z) = GroundPosition(RandomPosition());
        else
            RandomItem(entity.position, range, out x, out z);
    }

    /// <summary>Draws a cell near a fighter where it can land.</summary>
    public void RandomFly(EntityBase? entity, int range, out float x, out float z)
    {
        if (entity is null)
            (x, z) = GroundPosition(RandomPosition());
        else if (FindNear(entity.position, range, fly: true) is { } cell)
            (x, z) = GroundPosition(cell);
        else
            (x, z) = GroundPosition(entity.position);
    }

    /// <summary>
    /// Draws a free cell at exactly a distance from a fighter. If there is none, it is the fighter's own. Bosses keep away from the edges
    /// where they can: there half of a large body is outside the picture, or under its own life bar.
    /// </summary>
    public void RandomItemSide(EntityBase? entity, int range, out float x, out float z)
    {
        var position = entity?.position ?? Vector3.Zero;
        var cells = GetRoundSideEmpty(findpathRect, position, range);
        if (entity is { IsBoos: true } && cells.Exists(HasRoomForBoss))
            cells.RemoveAll(cell => !HasRoomForBoss(cell));
        (x, z) = PickRandom(cells) is { } drawn ? GroundPosition(drawn) : GroundPosition(position);
    }

    /// <summary>
    /// Draws a free cell at a distance from a fighter, or nearer if the room ends before: from its middle, no cell is eight away.
    /// </summary>
    public void RandomItemSideOrNearer(EntityBase entity, int range, out float x, out float z)
    {
        while (range > 1 && GetRoundSideEmpty(findpathRect, entity.position, range).Count == 0)
            range--;
        RandomItemSide(entity, range, out x, out z);
    }

    public RoomCell RandomItemSide(EntityBase entity, int distance) => RandomItemSidePos(entity.position, distance);

    public RoomCell RandomItemSidePos(Vector3 position, int distance) =>
        PickRandom(GetRoundSideEmpty(findpathRect, position, distance)) ?? GetRoomXY(position);

    /// <summary>
    /// Draws a free cell between two distances, or further away if there is none and <paramref name="autoAddRange"/> allows it.
    /// </summary>
    public RoomCell RandomItemSides(EntityBase entity, int minRange, int maxRange, bool autoAddRange) =>
        FindBetween(entity, minRange, maxRange, autoAddRange) ?? default;

    public void RandomItemSides(EntityBase entity, int minRange, int maxRange, out float x, out float z, bool autoAddRange) =>
        (x, z) = FindBetween(entity, minRange, maxRange, autoAddRange) is { } cell
            ? GroundPosition(cell)
            : GroundPosition(RandomPosition());

    /// <summary>Draws a free cell in the same row, or the same column, between two distances; false if there is none.</summary>
    public bool RandomItemLine(EntityBase entity, bool isHorizontal, int minRange, int maxRange, out float x, out float z) =>
        RandomItemLine(entity.position, isHorizontal, minRange, maxRange, out x, out z);

    public bool RandomItemLine(Vector3 position, bool isHorizontal, int minRange, int maxRange, out float x, out float z)
    {
        var center = GetRoomXY(position);
        var cells = isHorizontal ? GetHorizontalEmpty(position) : GetVerticalEmpty(position);
        cells.RemoveAll(cell => cell.StepsTo(center) < minRange || cell.StepsTo(center) > maxRange);
        var drawn = PickRandom(cells);
        (x, z) = drawn is { } found ? GroundPosition(found) : default;
        return drawn is not null;
    }

    /// <summary>Draws different free cells near a position. There may be fewer than asked for.</summary>
    public List<Vector3> GetRoundNotSame(Vector3 center, int range, int count)
    {
        var positions = new List<Vector3> { GetWorldPosition(GetRoomXY(center)) };
        for (var draws = 0; positions.Count <= count && draws < MaxDraws; draws++)
        {
            RandomItem(center, range, out float x, out float z);
            if (!GetRoundNotSame_CheckSame(positions, x, z))
                positions.Add(new(x, 0, z));
        }

        positions.RemoveAt(0);
        return positions;
    }

    public bool GetRoundNotSame_CheckSame(List<Vector3> positions, float x, float z) => positions.Contains(new(x, 0, z));

    /// <summary>Draws a cell at the edge of the room.</summary>
    public Vector3 RandomOutPosition()
    {
        var side = GameLogic.Random(0, 4);
        return side < 2
            ? GetWorldPosition(side == 0 ? 0 : width - 1, GameLogic.Random(0, height))
            : GetWorldPosition(GameLogic.Random(0, width), side == 2 ? 0 : height - 1);
    }

    /// <summary>Draws seven different cells at the edge. The count makes no difference.</summary>
    public List<Vector3> RandomOutPositions(int count)
    {
        var positions = new List<Vector3>();
        while (positions.Count < EdgeCells)
        {
            var position = RandomOutPosition();
            if (!ishave(positions, position))
                positions.Add(position);
        }

        return positions;
    }

    public bool ishave(List<Vector3> positions, Vector3 position) => positions.Contains(position);

    /// <summary>Draws a free cell of the room.</summary>
    public Vector3 RandomPosition()
    {
        var cell = RandomRoomXY();
        for (var draws = 1; !IsEmpty(cell) && draws < MaxDraws; draws++)
            cell = RandomRoomXY();
        return GetWorldPosition(cell);
    }

    /// <summary>Draws a cell in one of the four quarters of the room, free or not.</summary>
    /// <param name="area">0 and 1 are the upper quarters, 2 and 3 the lower ones. Otherwise it draws a free cell anywhere.</param>
    public Vector3 RandomPosition(int area)
    {
        if (area is < 0 or > 3)
            return RandomPosition();
        var isRight = area % 2 == 1;
        var isLower = area >= 2;
        var x = GameLogic.Random(isRight ? width / 2 : 0, isRight ? width : width / 2);
        return GetWorldPosition(x, GameLogic.Random(isLower ? height / 2 : 0, isLower ? height : height / 2));
    }

    /// <summary>Draws a cell around a fighter, free or not, but away from the walls.</summary>
    public Vector3 RandomPositionRange(EntityBase? entity, int range)
    {
        if (entity is null)
            return Vector3.Zero;
        var center = GetRoomXY(entity.position);
        var x = GameLogic.Random(center.x - range, center.x + range);
        var y = GameLogic.Random(center.y - range, center.y + range);
        return GetWorldPosition(Math.Clamp(x, 2, width - 2), Math.Clamp(y, 2, height - 2));
    }

    public RoomCell RandomRoomXY()
    {
        var x = GameLogic.Random(0, width);
        return new(x, GameLogic.Random(0, height));
    }

    /// <summary>Draws until a cell fits. After as many draws as there are cells, the last one is taken anyway.</summary>
    private static RoomCell DrawCell(List<RoomCell> cells, int drawCount, Predicate<RoomCell> isSuitable)
    {
        if (cells.Count == 0)
            return default;
        while (true)
        {
            var cell = cells[GameRandom.Range(0, cells.Count)];
            if (isSuitable(cell) || drawCount >= cells.Count)
                return cell;
            drawCount++;
        }
    }

    private bool HasRoomForBoss(RoomCell cell) =>
        cell.x >= BossEdgeCells && cell.x < width - BossEdgeCells && cell.y >= BossEdgeCells && cell.y < height - BossEdgeCells;

    private static RoomCell? PickRandom(List<RoomCell> cells) => cells.Count == 0 ? null : cells[GameLogic.Random(0, cells.Count)];

    private RoomCell? FindNear(Vector3 position, int range, bool fly)
    {
        for (var distance = range; distance <= range + ExtraRings; distance++)
            if (PickRandom(fly ? GetRoundFly(position, distance) : GetRoundEmpty(position, distance)) is { } cell)
                return cell;
        return null;
    }

    private RoomCell? FindBetween(EntityBase entity, int minRange, int maxRange, bool autoAddRange)
    {
        var cells = ListPool<RoomCell>.Get();
        var range = minRange;
        for (; range <= maxRange; range++)
            cells.AddRange(GetRoundSideEmpty(findpathRect, entity.position, range));
        for (; autoAddRange && cells.Count == 0 && range <= maxRange + ExtraRings; range++)
            cells.AddRange(GetRoundSideEmpty(findpathRect, entity.position, range));
        var drawn = PickRandom(cells);
        ListPool<RoomCell>.Release(cells);
        return drawn;
    }

    /// <summary>The position of a cell on the ground.</summary>
    private (float X, float Z) GroundPosition(RoomCell cell) => GroundPosition(GetWorldPosition(cell));

    private static (float X, float Z) GroundPosition(Vector3 position) => (position.X, position.Z);
}
