using System.Numerics;

namespace Game.Battle;

// Monsters that a bullet brings to their place
public abstract partial class AIBase
{
    private const int MaxDraws = 50;

    /// <summary>Lets the fighter turn to a free place, and fire a bullet there that becomes the monster.</summary>
    protected void AddActionAddCall([IdOf("Character_Char")] int entityId, [IdOf("Weapon_weapon")] int bulletID, bool useNewCall = false)
    {
        if (FindCallData(entityId) is not { } data)
            return;
        var target = useNewCall ? GetRandomCallNew(data) : GetRandomCall(data);
        if (m_MonsterEntity is not null)
        {
            m_Entity.SetCallID(entityId, target);
            AddAction(GetActionRotateToPos(target));
        }

        AddAction(GetActionAttack(name: "", bulletID, rotate: false));
    }

    /// <summary>A free place around the fighter, found by looking through all near cells.</summary>
    protected Vector3 GetRandomCallNew(CallData data)
    {
        var map = GameLogic.Release.MapCreatorCtrl;
        var cells = map.GetNearEmptyList(m_Entity.position, out _, data.radiusmax, spaceRadius: 1);
        return map.GetWorldPosition(GetRanPos(cells, m_Entity.position, data.radiusmax));
    }

    /// <summary>
    /// Draws a free cell within a radius. When no such cell has come up after as many draws as there are cells, the last one counts.
    /// </summary>
    protected static RoomCell GetRanPos(List<RoomCell> cells, Vector3 selfPosition, int radius)
    {
        RoomCell cell = default;
        for (var draw = 0; draw <= cells.Count && cells.Count > 0; draw++)
        {
            cell = cells[GameRandom.Range(0, cells.Count)];
            if (Vector3.Distance(GameLogic.Release.MapCreatorCtrl.GetWorldPosition(cell), selfPosition) <= radius)
                break;
        }

        return cell;
    }

    /// <summary>A free place around the fighter, not too near the walls.</summary>
    protected Vector3 GetRandomCall(CallData data)
    {
        var map = GameLogic.Release.MapCreatorCtrl;
        var isRooted = IsCallStand(data.CallID);
        var position = m_Entity.position;
        for (var draw = 0; draw < MaxDraws; draw++)
        {
            float x, z;
            if (isRooted)
                map.RandomCallSide(m_Entity, data.radiusmin, data.radiusmax, out x, out z);
            else
                map.RandomItemSides(m_Entity, data.radiusmin, data.radiusmax, out x, out z, autoAddRange: true);
            position = FixedRandomPos(new(x, 0, z));
            if (map.IsEmpty(map.GetRoomXY(position)))
                break;
        }

        return map.GetFreePosition(position);
    }

    /// <summary>Replaces a place that lies too near the walls by one in the middle of the room.</summary>
    protected static Vector3 FixedRandomPos(Vector3 position)
    {
        var map = GameLogic.Release.MapCreatorCtrl;
        return new(KeepInside(position.X, map.width / 3), position.Y, KeepInside(position.Z, map.height / 3));

        static float KeepInside(float position, int edge) => Math.Abs(position) >= edge ? GameRandom.Range(-edge, edge) : position;
    }
}
