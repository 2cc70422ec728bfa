using Moonforge.Views;

namespace Moonforge.Collections;

public sealed class CourseCellLayout : BaseCellLayout<CourseCell, CourseCell.CellData>;
