namespace Engine.Drawing;

/// <summary>Draws one layer of the picture: the battle, the windows.</summary>
public interface ILayer
{
    /// <summary>Called for each picture. <paramref name="blend"/> is how far it lies between the last two game frames.</summary>
    void Draw(Graphics graphics, float blend);
}

/// <summary>All that is drawn into the window, from the ground up. A run without drawing never asks for it.</summary>
public sealed class Picture
{
    private readonly List<(int Order, ILayer Layer)> layers = [];

    /// <summary>Adds a layer above all those of a lower order.</summary>
    public void Add(int order, ILayer layer)
    {
        var nextLayer = layers.FindIndex(other => other.Order > order);
        layers.Insert(nextLayer < 0 ? layers.Count : nextLayer, (order, layer));
    }

    public void Remove(ILayer layer) => layers.RemoveAll(entry => entry.Layer == layer);

    public void Draw(Graphics graphics, float blend)
    {
        for (var i = 0; i < layers.Count; i++)
        {
            graphics.UseWindow();
            try
            {
                layers[i].Layer.Draw(graphics, blend);
            }
            catch (Exception e)
            {
                Log.ErrorOnce($"{layers[i].Layer.GetType().Name} could not draw: {e}");
            }
        }
    }
}
