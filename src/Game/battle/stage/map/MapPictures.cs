namespace Game.Battle;

/// <summary>Switches between the looks of a thing. Each look has its own node, and one of them is shown.</summary>
public static class MapPictures
{
    /// <summary>Shows the look with this name. If there is none, changes nothing and returns false.</summary>
    public static bool Show(SceneObject pictures, string name)
    {
        if (pictures.Find(name) is not { } wanted)
            return false;
        for (var i = 0; i < pictures.Transform.ChildCount; i++)
        {
            var picture = pictures.Transform.GetChild(i).SceneObject;
            picture.SetActive(picture == wanted);
        }

        return true;
    }
}
