namespace Gallery.Drawing;

public sealed class MeshesPage() : DrawingSheet("Meshes", "Pictures on flat faces, in perspective and under one light.")
{
    private const int Side = 256;

    // For each face of a die, the cells of its pips in a grid of three by three. Opposite faces add up to seven.
    private static readonly int[][] Pips = [[0, 4, 8], [0, 2, 6, 8], [4], [0, 2, 3, 5, 6, 8], [0, 8], [0, 2, 4, 6, 8]];

    public override void Pose(Film film) => film.TakeStrip(4, every: 0.55f);

    protected override void Build()
    {
        var table = new MeshView { Eye = new(0, 5.2f, 6), LookAt = new(0, 0.9f, 0), FieldOfView = 30 };
        Add(new Box(new(16, 104, 64), corner: 40) { Size = new(1820, 860), Y = -72, Clips = true, Children = [table] });
        var faces = Mesh.Cube([.. Pips.Select(Face)]);
        for (int i = 0; i < 3; i++)
        {
            table.Meshes.Add(new(faces));
            Run(Tumble(table.Meshes[i], i));
        }
    }

    private static Sprite Face(int[] pips) => Sprite.Paint(Side, Side, canvas =>
    {
        using var red = SKShader.CreateRadialGradient(
            new(Side / 2, Side / 2), Side * 0.7f, [new SKColor(255, 70, 80), new(205, 10, 40)], SKShaderTileMode.Clamp);
        using SKPaint body = new() { IsAntialias = true, Shader = red }, white = new() { IsAntialias = true, Color = SKColors.White };
        canvas.Clear(new SKColor(170, 0, 28));
        canvas.DrawRoundRect(6, 6, Side - 12, Side - 12, 36, 36, body);
        foreach (int pip in pips)
            canvas.DrawCircle((pip % 3 + 1) * Side / 4, (pip / 3 + 1) * Side / 4, Side / 11, white);
    });

    private Flow Tumble(Mesh die, int index) => Swing.Animate(t =>
    {
        float left = 1 - t, hop = MathF.Abs(MathF.Sin(left * MathF.PI * (2.3f + index * 0.2f))) * left;
        die.Position = new((index - 1) * 2.2f - left, 0.5f + left * 0.4f + hop * 0.9f, 0.6f - left);
        die.Orientation = Quaternion.CreateFromYawPitchRoll(index + 0.5f, index * MathF.PI / 2 + left * left * 7, left * left * 5);
    }, Ease.Linear);
}
