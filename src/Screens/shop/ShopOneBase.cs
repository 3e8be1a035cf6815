namespace Screens.Shop;

/// <summary>A section of the shop. Its height must be known once it is initialised, since the next section is placed below it.</summary>
public abstract class ShopOneBase : Component
{
    public RectTransform mRectTransform => (RectTransform)Transform;

    public void Init(int id) => OnInit(id);

    public void Deinit() => OnDeinit();

    public abstract void OnLanguageChange();

    /// <summary>Updates everything that depends on the server.</summary>
    public virtual void UpdateNet()
    {
    }

    /// <summary>Lets what was bought fly to the purse.</summary>
    public virtual void AddFlyCurrency(int index)
    {
    }

    protected abstract void OnInit(int id);

    protected virtual void OnDeinit()
    {
    }
}
