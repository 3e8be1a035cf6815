using System.Numerics;
using Engine.Models;

namespace Game.Battle;

/// <summary>
/// Builds what every room needs, for the size of its template: walls that stop bodies and bullets, three doors with their
/// gates, and the signs above the middle one.
/// </summary>
public sealed class RoomFrame : Component
{
    private const float WallThickness = 4;
    private const float WallHeight = 4;

    /// <summary>Half the width of a gap in a wall.</summary>
    private const float HalfDoorWidth = 1.5f;

    /// <summary>How far a door reaches into the room, so that a hero who touches it goes through.</summary>
    private const float DoorReach = 0.15f;

    private SceneObject colliders = null!;
    private SceneObject wall = null!;
    private float halfColumns;
    private float halfRows;

    protected override void Awake()
    {
        var room = SceneObject.GetComponent<Room>();
        halfColumns = (room?.Columns ?? 11) / 2f;
        halfRows = (room?.Rows ?? 15) / 2f;
        colliders = new("Collider", SceneObject);
        wall = new("WallUp", SceneObject);

        // All walls are built like the one ahead, and turned around the middle of the room.
        AddWall(new("down", colliders), heading: 180, halfRows, halfColumns, hasGap: false);
        AddSide("", "gate", heading: 0, halfRows, halfColumns);
        AddSide("right", "gateright", heading: 90, halfColumns, halfRows);
        AddSide("left", "gateleft", heading: -90, halfColumns, halfRows);

        var layer = new SceneObject("Layer", wall);
        layer.Transform.LocalPosition = new(0, 0, halfRows + 0.5f);
        AddPart("Game/Map/next", "Map_LayerIcon", layer);
        AddPart("Game/Map/boss", "BossParent", layer);
    }

    /// <summary>Adds a wall with a door: one wall for the closed door, and one with a gap for the open one.</summary>
    /// <param name="side">"right" or "left"; empty for the wall ahead.</param>
    /// <param name="heading">The direction from the middle of the room to the wall, in degrees.</param>
    /// <param name="distance">How far the wall is from the middle of the room.</param>
    private void AddSide(string side, string gateName, float heading, float distance, float halfLength)
    {
        var name = side == "" ? "up" : side;
        AddWall(new(name, colliders), heading, distance, halfLength, hasGap: false);
        AddWall(new(name + "side", colliders), heading, distance, halfLength, hasGap: true);
        var door = AddCollider(new(side + "door", colliders), heading,
            new(0, 0, distance + 0.5f - DoorReach), new(HalfDoorWidth * 2, WallHeight, 1), LayerManager.Map);
        door.Tag = ConstString.Tags.Map_Door;
        var gateModel = AddPart("room/gate", gateName, wall);
        gateModel.Transform.LocalPosition = Angles.Direction(heading) * (distance + 0.5f);
        gateModel.Transform.LocalEulerAngles = new(0, heading, 0);
    }

    private void AddWall(SceneObject wallParent, float heading, float distance, float halfLength, bool hasGap)
    {
        foreach (var layer in (ReadOnlySpan<int>)[LayerManager.MapOutWall, LayerManager.Stone])
        {
            if (!hasGap)
            {
                AddCollider(new("wall", wallParent), heading, new(0, 0, distance + WallThickness / 2),
                    new(2 * (halfLength + WallThickness), WallHeight, WallThickness), layer);
                continue;
            }

            var length = halfLength + WallThickness - HalfDoorWidth;
            foreach (var direction in (ReadOnlySpan<int>)[-1, 1])
                AddCollider(new("wall", wallParent),
                    heading, new(direction * (HalfDoorWidth + length / 2), 0, distance + WallThickness / 2),
                    new(length, WallHeight, WallThickness), layer);
        }
    }

    private static SceneObject AddCollider(SceneObject box, float heading, Vector3 center, Vector3 size, int layer)
    {
        var isTurned = heading is 90 or -90;
        box.Layer = layer;
        box.Transform.LocalPosition = Vector3.Transform(center, Angles.ToRotation(new(0, heading, 0)));
        box.AddComponent(new BoxCollider { Size = isTurned ? new(size.Z, size.Y, size.X) : size, IsTrigger = layer == LayerManager.Map });
        return box;
    }

    private static SceneObject AddPart(string template, string name, SceneObject parent)
    {
        var part = Singletons.Get<Templates>().Make(template, parent);
        part.Name = name;
        return part;
    }
}
