using System.Numerics;
using Engine.Models;

namespace Game.Battle;

/// <summary>Lets the picture of an effect slide over its shape.</summary>
public sealed class AnimationScrollTexture : Component, IUpdate
{
    private Material? renderMaterial;
    private Vector2 offset;

    /// <summary>How fast the picture slides, in whole pictures a second.</summary>
    public float SpeedX { get; set; } = 0.25f;

    public float SpeedY { get; set; } = 0.25f;

    public void Update()
    {
        offset += new Vector2(SpeedX, SpeedY) * GameTime.Delta;
        offset -= new Vector2(MathF.Floor(offset.X), MathF.Floor(offset.Y));
        renderMaterial?.SetOffset(Material.MainTexture, offset);
    }

    protected override void Awake() => renderMaterial = SceneObject.GetComponent<IPainted>()?.MakeOwnMaterial();
}

/// <summary>Shows the pictures of a sheet one after the other, row by row from the top left.</summary>
public sealed class SimpleUVAnimation : Component, IUpdate
{
    private Material? material;
    private Vector2 pictureSize;
    private float secondsPerPicture;
    private float shownSeconds;
    private int currentIndex;

    public enum WrapMode
    {
        /// <summary>Stays on the last picture.</summary>
        Once = 1,
        Loop = 2,
    }

    /// <summary>Columns of the sheet.</summary>
    public int xNum { get; set; } = 1;

    /// <summary>Rows of the sheet.</summary>
    public int yNum { get; set; } = 1;

    public WrapMode wrapMod { get; set; } = WrapMode.Loop;

    /// <summary>Seconds in which as many pictures are shown as the sheet has columns and rows together.</summary>
    public float cycleTime { get; set; } = 1;

    public string textureName { get; set; } = Material.MainTexture;

    public void Update()
    {
        shownSeconds += GameTime.Delta;
        if (shownSeconds < secondsPerPicture)
            return;
        shownSeconds = 0;
        Next();
    }

    /// <summary>Shows the next picture.</summary>
    public void Next()
    {
        var column = currentIndex % xNum;
        var row = currentIndex / xNum;
        material?.SetOffset(textureName, new(pictureSize.X * column, 1 - pictureSize.Y * (row + 1)));
        currentIndex++;
        if (currentIndex == xNum * yNum)
            currentIndex = wrapMod == WrapMode.Once ? currentIndex - 1 : 0;
    }

    protected override void OnEnable()
    {
        shownSeconds = 0;
        currentIndex = 0;
        if (material is not null)
            Next();
    }

    protected override void Start()
    {
        material = SceneObject.GetComponent<IPainted>()?.MakeOwnMaterial();
        pictureSize = new(1f / xNum, 1f / yNum);
        secondsPerPicture = cycleTime / (xNum + yNum);
        material?.SetScale(textureName, pictureSize);
        Next();
    }
}
