using System.Numerics;

namespace Engine.Models;

internal sealed partial class Mesh
{
    /// <summary>
    /// A box whose eight corners are pieces of a ball, joined by edges and faces. Bevel is the part of the shortest half side that
    /// is round, Top narrows the upper end. The three bits of a corner's number say on which side it lies in x, y and z.
    /// </summary>
    private void Box(Form form)
    {
        var halfSize = form.Size / 2;
        var round = form.Bevel * Math.Min(halfSize.X, Math.Min(halfSize.Y, halfSize.Z));
        var usualCuts = form.Bevel > 0.5f ? 2 : 1;
        var cuts = form.Detail > 0 ? form.Detail : usualCuts;
        var corners = new Dictionary<(int Corner, int I, int J), int>();
        for (var corner = 0; corner < 8; corner++)
        {
            var sign = new Vector3((corner & 1) * 2 - 1, ((corner >> 1) & 1) * 2 - 1, (corner >> 2) * 2 - 1);
            for (var i = 0; i <= cuts; i++)
                for (var j = 0; j <= cuts - i; j++)
                {
                    var normal = Vector3.Normalize(new Vector3(i, j, cuts - i - j)) * sign;
                    var position = sign * (halfSize - new Vector3(round)) + normal * round;
                    var width = position.Y > 0 ? form.Top : 1;
                    corners[(corner, i, j)] = Add(position * new Vector3(width, 1, width), Vector3.Normalize(normal + sign * 0.12f));
                }
        }

        int Corner(int corner, int i, int j) => corners[(corner, i, j)];
        for (var c = 0; c < 8; c++)
            for (var i = 0; i < cuts; i++)
            {
                for (var j = 0; j < cuts - i; j++)
                {
                    Triangle(Corner(c, i, j), Corner(c, i + 1, j), Corner(c, i, j + 1));
                    if (i + j < cuts - 1)
                        Triangle(Corner(c, i + 1, j), Corner(c, i + 1, j + 1), Corner(c, i, j + 1));
                }

                var last = cuts - i;
                if ((c & 1) == 0)
                    Quad(Corner(c, 0, i), Corner(c, 0, i + 1), Corner(c | 1, 0, i + 1), Corner(c | 1, 0, i));
                if ((c & 2) == 0)
                    Quad(Corner(c, i, 0), Corner(c, i + 1, 0), Corner(c | 2, i + 1, 0), Corner(c | 2, i, 0));
                if ((c & 4) == 0)
                    Quad(Corner(c, i, last), Corner(c, i + 1, last - 1), Corner(c | 4, i + 1, last - 1), Corner(c | 4, i, last));
            }

        for (var side = 0; side < 2; side++)
        {
            Quad(Corner(side, cuts, 0), Corner(side | 2, cuts, 0), Corner(side | 6, cuts, 0), Corner(side | 4, cuts, 0));
            Quad(Corner(side * 2, 0, cuts), Corner(side * 2 | 1, 0, cuts), Corner(side * 2 | 5, 0, cuts), Corner(side * 2 | 4, 0, cuts));
            Quad(Corner(side * 4, 0, 0), Corner(side * 4 | 1, 0, 0), Corner(side * 4 | 3, 0, 0), Corner(side * 4 | 2, 0, 0));
        }
    }
}
