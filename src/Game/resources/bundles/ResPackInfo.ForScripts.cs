using Engine.Ui;

namespace Com.Res;

public sealed partial class ResPackInfo
{
    public bool IsMainAssets => resId.Length > 0 && resId == MainResID;

    public string Path => path;

    /// <summary>The first picture in it.</summary>
    public Sprite? GetSprite() => Obj as Sprite ?? assetBundle?.Load(typeof(Sprite)) as Sprite;
}
