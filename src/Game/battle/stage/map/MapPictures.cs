namespace Game.Battle;

/// <summary>A thing with several looks has a node for each of them, side by side; one is shown.</summary>
public static class MapPictures
{
    /// <summary>Shows the look of that name. Without one all stays as it is, and the answer is false.</summary>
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
