namespace Engine.Models;

/// <summary>Makes scene objects from the recipes of models and effects: an object for each joint, with the recipe's components.</summary>
public sealed class ModelTemplates : ITemplateSource
{
    public SceneObject? Make(string path) => Singletons.Get<ModelLibrary>().Find(path) is { } model ? Make(model, Path.GetFileName(path)) : null;

    private static SceneObject Make(Model model, string name)
    {
        var pose = new Pose();
        var joints = new Transform[model.Bones.Count];
        var root = new SceneObject(name);
        // Components wake when everything that they look for is there.
        root.SetActive(false);
        joints[0] = root.Transform;
        for (var i = 1; i < joints.Length; i++)
        {
            var bone = model.Bones[i];
            joints[i] = new Joint(pose, bone, i);
            _ = new SceneObject(bone.Node.Name, joints[i], joints[bone.Parent].SceneObject);
        }

        root.AddComponent(new Figure(model, pose, joints));
        var hasPlayer = model.Recipe.Clips.Count == 0;
        for (var i = 0; i < joints.Length; i++)
            foreach (var line in model.Bones[i].Node.Components)
            {
                hasPlayer |= line.Name == nameof(ClipPlayer);
                Add(line, joints[i].SceneObject, root);
            }

        if (!hasPlayer)
            root.AddComponent<ClipPlayer>();
        root.SetActive(true);
        return root;
    }

    private static void Add(ComponentLine line, SceneObject to, SceneObject root)
    {
        if (Component.Create(line.Name) is not { } component)
        {
            Log.ErrorOnce($"{line.Place}: there is no component class '{line.Name}'.");
            return;
        }

        foreach (var (field, value) in line.Fields)
            if (ComponentFields.Set(component, field, value, root) is { } fault)
                Log.ErrorOnce($"{line.Place}: {fault}");
        to.AddComponent(component);
    }
}
