using System.Numerics;

namespace Engine.Models;

/// <summary>
/// What a model shows in the battle. It sits on the root of the model's objects; a hidden object hides its part of the model too.
/// </summary>
public sealed class Figure : Component, IPainted
{
    private readonly Transform[] joints;
    private Material[]? ownMaterials;

    internal Figure(Model model, ClipPose pose, Transform[] joints)
    {
        Model = model;
        Pose = pose;
        Border = model.Border;
        this.joints = joints;
    }

    public Model Model { get; private set; }

    /// <summary>Multiplies all colours of the model.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>Covers all colours with this one, as strongly as it is opaque: when the body is hit.</summary>
    public Color Flash { get; set; } = Color.Clear;

    /// <summary>The opacity of the figure: 0 when it is gone, 1 when it is solid.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>How far a thing that is drawn as one flat picture has spun, in degrees against the clock.</summary>
    public float Spin { get; set; }

    /// <summary>The part of the particles that is shown: 1 for as many as the recipe says.</summary>
    public float ParticleShare { get; set; } = 1;

    /// <summary>Covers the outline with this colour, as strongly as it is opaque, and makes it wider.</summary>
    public Color Outline { get; set; } = Color.Clear;

    /// <summary>A second line around the whole figure, outside of its outline.</summary>
    public Color Border { get; set; }

    /// <summary>Flat pictures of a higher order are drawn on top.</summary>
    public int Order { get; set; }

    /// <summary>
    /// Whether it helps the player: his shots, summoned helpers and effects. They lie below what may hurt him, and grow faint when there are many.
    /// </summary>
    public bool IsFriendly { get; set; }

    /// <summary>Whether it lies below the player and what may hurt him: all that is thrown or lies about but for the shots of foes.</summary>
    internal bool IsLow => IsFriendly || Model.Border.A == 0;

    /// <summary>The path of the recipe for a look over the whole body, such as ice or a shield; null for none.</summary>
    public string? Overlay { get; set; }

    /// <summary>How much of that look shows: 0 when it only begins, 1 when it is as strong as its recipe says.</summary>
    public float OverlayStrength { get; set; } = 1;

    /// <summary>The body that this effect surrounds: some of its particles start from the skin of the body.</summary>
    public Figure? SurroundedBody { get; set; }

    /// <summary>Whose colours the dyed particles of this effect have.</summary>
    public Dye Dye { get; set; }

    /// <summary>Game time at which it was last shown: effects play from there.</summary>
    public float ShownAt { get; private set; }

    public Material[] Materials { get => ownMaterials ?? Model.Recipe.Materials; set => ownMaterials = value; }

    internal ClipPose Pose { get; }

    /// <summary>Whether a window shows the figure, and not the world.</summary>
    internal bool IsInWindow { get; set; }

    internal ReadOnlySpan<Transform> Joints => joints;

    /// <summary>The index of the figure in the list of all that are shown.</summary>
    internal int Slot { get; set; }

    /// <summary>Makes the particles of each figure fly another way.</summary>
    internal int Seed { get; set; }

    /// <summary>Where the figure was one game frame ago.</summary>
    internal Vector3 LastPosition { get; set; }

    /// <summary>Starts the effects of the figure anew.</summary>
    public void Restart() => ShownAt = GameTime.Now;

    /// <summary>Lets the effects of the figure skip some seconds.</summary>
    public void SkipSeconds(float seconds) => ShownAt -= seconds;

    /// <summary>Called when the clip went on: the joints that it moves are worked out anew.</summary>
    internal void FollowClip()
    {
        for (var i = 1; i < joints.Length; i++)
            if (Pose.MovesBone(i))
                ((Joint)joints[i]).Invalidate();
    }

    protected override void OnEnable()
    {
        // A thing that was kept from another room takes the colours of this one.
        if (Model.Recipe.Palette.DependsOnRoom && Singletons.Get<ModelLibrary>().Find(Model.Path) is { } roomModel
            && roomModel.Bones.Count == joints.Length)
            Model = roomModel;
        Restart();
        Singletons.Get<Stage>().Add(this);
    }

    protected override void OnDisable() => Singletons.Get<Stage>().Remove(this);
}
