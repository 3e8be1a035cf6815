using System.Numerics;
using Engine.Models;
using Engine.Ui;
using Game.Battle;

namespace Game.Ui;

/// <summary>The mask of a list. It also cuts off effects in the cells, by telling their materials where the mask ends.</summary>
public sealed class UEffectMask : Mask, IUpdate
{
    private Rect area;
    private bool hasChanged;

    private UIPanelMaterialCache Cache => SceneObject.GetOrAddComponent<UIPanelMaterialCache>();

    /// <summary>
    /// Replaces the materials of an effect with copies that are cut off by the mask. Effects with the same material share a copy.
    /// </summary>
    [ForScripts]
    public void UpdateEffectMaterial(EffectLayerHelper effect)
    {
        var renderers = effect.GetAllRenderers(update: false);
        for (var i = renderers.Count - 1; i >= 0; i--)
        {
            if (renderers[i].Materials is not [var original, ..])
                continue;
            var copy = Cache.Get(original);
            WriteArea(copy);
            copy["_UseAreaMask"] = Vector4.One;
            effect.ChangeRenderMaterial(i, copy);
        }
    }

    public void UpdateMask()
    {
        CalMaskArea();
        UpdateMaterialMaskArea();
    }

    public void CalMaskArea()
    {
        var newArea = ScreenRect;
        if (newArea == area)
            return;
        area = newArea;
        hasChanged = true;
    }

    public void UpdateMaterialMaskArea()
    {
        if (!hasChanged)
            return;
        hasChanged = false;
        foreach (var copy in Cache.GetMaterialDic().Values)
            WriteArea(copy);
    }

    [ForScripts]
    public void Clean()
    {
        area = default;
        hasChanged = true;
    }

    void IUpdate.Update() => UpdateMask();

    protected override void OnEnable()
    {
        base.OnEnable();
        UpdateMask();
    }

    private void WriteArea(Material copy)
    {
        copy["_MinX"] = new(area.Min.X);
        copy["_MinY"] = new(area.Min.Y);
        copy["_MaxX"] = new(area.Max.X);
        copy["_MaxY"] = new(area.Max.Y);
    }
}

/// <summary>The copies of materials that belong to one mask.</summary>
public sealed class UIPanelMaterialCache : Component
{
    private readonly Dictionary<Material, Material> copies = [];

    /// <summary>The copy of a material. A material that is a copy already is returned itself.</summary>
    [ForScripts]
    public Material Get(Material material, string name = "")
    {
        if (copies.TryGetValue(material, out var copy))
            return copy;
        if (copies.ContainsValue(material))
            return material;
        copy = new(material);
        copies[material] = copy;
        return copy;
    }

    public IReadOnlyDictionary<Material, Material> GetMaterialDic() => copies;

    public void ClearPool() => copies.Clear();

    protected override void OnDestroy() => ClearPool();
}
