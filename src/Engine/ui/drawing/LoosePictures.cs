using StbImageSharp;

namespace Engine.Ui;

/// <summary>
/// Pictures that the content does not have: of an update, or a publisher's own. Each takes a page for itself, so this is for a
/// few large ones.
/// </summary>
public sealed class LoosePictures
{
    /// <summary>Far behind those of the atlases.</summary>
    private const int FirstPage = 1000;

    private readonly List<ImageResult> pages = [];

    /// <summary>Takes over a PNG or JPEG file.</summary>
    /// <exception cref="InvalidDataException">It is no picture, or too large.</exception>
    public Sprite Read(string name, byte[] file)
    {
        var picture = Decode(file);
        var area = new Rect(0, 0, picture.Width, picture.Height);
        pages.Add(picture);
        return new("", name, area.Size) { Spot = new(FirstPage + pages.Count - 1, area), Inner = area };
    }

    /// <summary>Puts a picture on its layer; false for a page of the atlases.</summary>
    internal bool Put(Pages to, int layer, int page)
    {
        if (page < FirstPage || page - FirstPage >= pages.Count)
            return false;
        var picture = pages[page - FirstPage];
        var (pixels, width, height) = (picture.Data, picture.Width, picture.Height);
        for (var level = 0; level < Pages.Levels && width > 0 && height > 0; level++)
        {
            to.Put(layer, 0, 0, width, height, pixels, level);
            (pixels, width, height) = (Half(pixels, width, height), width / 2, height / 2);
        }

        return true;
    }

    private static ImageResult Decode(byte[] file)
    {
        ImageResult picture;
        try
        {
            picture = ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha);
        }
        catch (Exception e)
        {
            throw new InvalidDataException($"it is no picture: {e.Message}");
        }

        if (picture.Width > Pages.Size || picture.Height > Pages.Size)
            throw new InvalidDataException($"it has {picture.Width} x {picture.Height} pixels, {Pages.Size} are allowed each way");
        var pixels = picture.Data;
        for (var i = 0; i < pixels.Length; i += 4)
            for (var colour = 0; colour < 3; colour++)
                pixels[i + colour] = (byte)(pixels[i + colour] * pixels[i + 3] / 255);
        return picture;
    }

    private static byte[] Half(byte[] pixels, int width, int height)
    {
        var half = new byte[width / 2 * (height / 2) * 4];
        for (var i = 0; i < half.Length; i++)
        {
            var (x, y, byteOf) = (i / 4 % (width / 2) * 2, i / 4 / (width / 2) * 2, i % 4);
            int At(int right, int down) => pixels[((y + down) * width + x + right) * 4 + byteOf];
            half[i] = (byte)((At(0, 0) + At(1, 0) + At(0, 1) + At(1, 1)) / 4);
        }

        return half;
    }
}
