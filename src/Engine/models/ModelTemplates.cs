namespace Engine.Models;

/// <summary>Makes scene objects from the recipes of models and effects: an object for each joint, with the recipe's components.</summary>
public sealed class ModelTemplates : ITemplateSource
{
    public SceneObject? Make(string path) =>
        Singletons.Get<ModelLibrary>().Find(path) is { } model ? Make(model, Path.GetFileName(path)) : null;

    private static SceneObject Make(Model model, string name, bool active = true)
    {
        var pose = new ClipPose();
        var root = new SceneObject(name) { Template = new ModelTemplate(model) };
        // The root stays inactive until everything that its components look for is there.
        root.SetActive(false);
        var joints = MakeJoints(model, pose, root);
        root.AddComponent(new Figure(model, pose, joints));
        for (var i = 1; i < joints.Length; i++)
            if (model.Bones[i].Node is { Shape: "trail" } node)
                joints[i].SceneObject.AddComponent(TrailOf(node));
        var needsPlayer = model.Recipe.Clips.Count > 0;
        for (var i = 0; i < joints.Length; i++)
            foreach (var line in model.Bones[i].Node.Components)
            {
                if (line.Name == nameof(ClipPlayer))
                    needsPlayer = false;
                Add(line, joints[i].SceneObject, root);
            }

        if (needsPlayer)
            root.AddComponent<ClipPlayer>();
        root.SetActive(active);
        Singletons.Get<Stage>().ReportModelMade(model);
        return root;
    }

    /// <summary>Makes a scene object for each bone below the root, and gives back the transforms of all bones.</summary>
    private static Transform[] MakeJoints(Model model, ClipPose pose, SceneObject root)
    {
        var joints = new Transform[model.Bones.Count];
        joints[0] = root.Transform;
        for (var i = 1; i < joints.Length; i++)
        {
            var bone = model.Bones[i];
            joints[i] = new Joint(pose, bone, i);
            _ = new SceneObject(bone.Node.Name, joints[i], joints[bone.Parent].SceneObject);
        }

        return joints;
    }

    private static Trail TrailOf(Node node) => new()
    {
        Time = node.Paint.TrailSeconds,
        StartWidth = node.Form.Radii[0] * 2,
        EndWidth = node.Form.Radii[^1] * 2,
        Color = Drawing.Ink.Color(node.Paint.Colour, node.Paint.Alpha),
        Add = node.Paint.Add,
        Cell = node.Paint.Cell ?? Cell.Trail,
    };

    private static void Add(ComponentLine line, SceneObject owner, SceneObject root)
    {
        if (Component.Create(line.Name) is not { } component)
        {
            Log.ErrorOnce($"{line.Location}: there is no component class '{line.Name}'.");
            return;
        }

        foreach (var (field, value) in line.Fields)
            if (ComponentFields.Set(component, field, value, root) is { } fault)
                Log.ErrorOnce($"{line.Location}: {fault}");
        owner.AddComponent(component);
    }

    private sealed class ModelTemplate(Model model) : ITemplate
    {
        public SceneObject Make(string name, bool active) => ModelTemplates.Make(model, name, active);
    }
}
