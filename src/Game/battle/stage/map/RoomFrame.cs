using System.Numerics;
using Engine.Models;

namespace Game.Battle;

/// <summary>
/// Puts up what every room needs, for the size that its template gives: walls that stop bodies and bullets, three doors with their
/// gates, and the signs above the middle one.
/// </summary>
public sealed class RoomFrame : Component
{
    private const float Thick = 4;
    private const float High = 4;

    /// <summary>Half the width of a way through a wall.</summary>
    private const float HalfDoor = 1.5f;

    /// <summary>How far into the room a door reaches, so that whoever leans against it goes through.</summary>
    private const float Reach = 0.15f;

    private SceneObject colliders = null!;
    private SceneObject wall = null!;
    private float right;
    private float top;

    protected override void Awake()
    {
        var room = SceneObject.GetComponent<Room>();
        right = (room?.Columns ?? 11) / 2f;
        top = (room?.Rows ?? 15) / 2f;
        colliders = new("Collider", SceneObject);
        wall = new("WallUp", SceneObject);

        // Seen from the middle of the room a wall is the same on every side; turned by 90 degrees it is the right one.
        AddWall(new("down", colliders), 180, top, right, hasGap: false);
        AddSide("", "gate", 0, top, right);
        AddSide("right", "gateright", 90, right, top);
        AddSide("left", "gateleft", -90, right, top);

        var layer = new SceneObject("Layer", wall);
        layer.Transform.LocalPosition = new(0, 0, top + 0.5f);
        Put("Game/Map/next", "Map_LayerIcon", layer);
        Put("Game/Map/boss", "BossParent", layer);
    }

    /// <summary>A wall with a door: one for while that is shut, and one with a gap.</summary>
    /// <param name="side">"right" or "left"; empty for the wall ahead.</param>
    private void AddSide(string side, string gate, float heading, float distance, float half)
    {
        var name = side == "" ? "up" : side;
        AddWall(new(name, colliders), heading, distance, half, hasGap: false);
        AddWall(new(name + "side", colliders), heading, distance, half, hasGap: true);
        var door = Box(new(side + "door", colliders), heading,
            new(0, 0, distance + 0.5f - Reach), new(HalfDoor * 2, High, 1), LayerManager.Map);
        door.Tag = ConstString.Tags.Map_Door;
        var leaves = Put("room/gate", gate, wall);
        leaves.Transform.LocalPosition = Angles.Direction(heading) * (distance + 0.5f);
        leaves.Transform.LocalEulerAngles = new(0, heading, 0);
    }

    private void AddWall(SceneObject side, float heading, float distance, float half, bool hasGap)
    {
        foreach (var layer in (ReadOnlySpan<int>)[LayerManager.MapOutWall, LayerManager.Stone])
        {
            if (!hasGap)
            {
                Box(new("wall", side), heading, new(0, 0, distance + Thick / 2), new(2 * (half + Thick), High, Thick), layer);
                continue;
            }

            var length = half + Thick - HalfDoor;
            foreach (var end in (ReadOnlySpan<int>)[-1, 1])
                Box(new("wall", side), heading, new(end * (HalfDoor + length / 2), 0, distance + Thick / 2),
                    new(length, High, Thick), layer);
        }
    }

    private static SceneObject Box(SceneObject box, float heading, Vector3 center, Vector3 size, int layer)
    {
        var turned = heading is 90 or -90;
        box.Layer = layer;
        box.Transform.LocalPosition = Vector3.Transform(center, Angles.ToRotation(new(0, heading, 0)));
        box.AddComponent(new BoxCollider { Size = turned ? new(size.Z, size.Y, size.X) : size, IsTrigger = layer == LayerManager.Map });
        return box;
    }

    private static SceneObject Put(string template, string name, SceneObject parent)
    {
        var made = Singletons.Get<Templates>().Make(template, parent);
        made.Name = name;
        return made;
    }
}
