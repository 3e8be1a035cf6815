using System.Numerics;

namespace Engine.Models;

/// <summary>A room from a little map in text, for galleries, tests and measurements. The game builds its own from its tables.</summary>
public static class SampleRoom
{
    /// <summary>Each letter stands for the template on that cell; letters without one are free floor.</summary>
    public static SceneObject Make(string style, IReadOnlyList<string> map, IReadOnlyDictionary<char, string> pieces)
    {
        var root = new SceneObject("Room");
        root.AddComponent(new Room { Style = style, Columns = map[0].Length, Rows = map.Count });
        for (var row = 0; row < map.Count; row++)
            for (var column = 0; column < map[row].Length; column++)
            {
                if (!pieces.TryGetValue(map[row][column], out var piece))
                    continue;
                var x = column - (map[row].Length - 1) / 2f;
                var z = ((map.Count - 1) / 2f - row) * Room.CellDepth;
                Put(piece, root, x, z);
            }
        Put(RoomStyle.ThisRoom + "gate", root, x: 0, z: (map.Count / 2f + 0.5f) * Room.CellDepth);
        return root;
    }

    /// <summary>Puts a model on the floor; heading 180 looks down the screen.</summary>
    public static SceneObject Put(string template, SceneObject room, float x, float z, float heading = 0, string clip = "")
    {
        var sceneObject = Singletons.Get<Templates>().Make(template, room);
        sceneObject.Transform.LocalPosition = new Vector3(x, 0, z);
        sceneObject.Transform.LocalEulerAngles = new(0, heading, 0);
        if (clip != "")
            sceneObject.GetComponentInChildren<ClipPlayer>()?.Play(clip);
        return sceneObject;
    }
}
